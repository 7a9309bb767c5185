import type { productsCatalog as english } from '../en/products-catalog';

export const productsCatalog: typeof english = {
  searchProducts: 'Buscar productos...',
  addToTab: 'Agregar a la cuenta',
  adding: 'Agregando...',
  enterWeightTitle: 'Indicar peso',
  enterWeightDesc: 'Ingresá el peso vendido. El precio se calcula automáticamente.',
  weightLabel: 'Peso',
  weightUnitGrams: 'g',
  weightUnitKg: 'kg',
  weightInvalid: 'Ingresá un peso válido mayor que cero.',
  weightHelpAria: 'Cómo ingresar el peso',
  weightHelpTitle: '¿Cómo se ingresa el peso?',
  weightHelpKg: 'En kg, antes del punto van los kilos y después los gramos.',
  weightHelpFooter:
    'En g, escribí el total en gramos (1500 = 1 kg 500 g). Podés usar punto o coma.',
  weightCalculatedPrice: 'Precio calculado',
  weightPriceBreakdown: '{{weight}} × {{pricePerKg}}/kg',
  confirmWeight: 'Agregar',
  noProductsFound: 'No se encontraron productos',
  ajustSearchCriteria: 'Intenta ajustar tus criterios de búsqueda o filtro.',
  noProductsAvailable: 'No hay productos disponibles. Agrega algunos primero.',
  stagedItemsTitle: 'Productos en cola',
  emptyStagedItems: 'Los productos que agregues aparecerán aquí.',
  customerPosition: 'Puesto del cliente',
  customerPositionTitle: 'Puesto',
  clearAll: 'Limpiar todo',
  clearAllConfirmTitle: '¿Limpiar todos los productos en cola?',
  clearAllConfirmDescription:
    'Se quitarán todos los productos en cola de esta cuenta. Esta acción no se puede deshacer.',
  modifiersHint: 'Toca un modificador para agregarlo o quitarlo.',
  groupIsEmpty:
    'Lo que se podía elegir aquí se eliminó, por eso este producto no se puede vender. Alguien tiene que completar el grupo de nuevo en Productos.',
};
