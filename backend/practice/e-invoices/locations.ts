/** Canton by canton, in the order of their codes; so are the districts. */
const provinces: [name: string, cantons: string][] = [
  [
    'San José',
    `San José: Carmen, Merced, Hospital, Catedral, Zapote, San Francisco de Dos Ríos, Uruca, Mata Redonda, Pavas, Hatillo, San Sebastián
Escazú: Escazú, San Antonio, San Rafael
Desamparados: Desamparados, San Miguel, San Juan de Dios, San Rafael Arriba, San Antonio, Frailes, Patarrá, San Cristóbal, Rosario, Damas, San Rafael Abajo, Gravilias, Los Guido
Puriscal: Santiago, Mercedes Sur, Barbacoas, Grifo Alto, San Rafael, Candelarita, Desamparaditos, San Antonio, Chires
Tarrazú: San Marcos, San Lorenzo, San Carlos
Aserrí: Aserrí, Tarbaca, Vuelta de Jorco, San Gabriel, Legua, Monterrey, Salitrillos
Mora: Colón, Guayabo, Tabarcia, Piedras Negras, Picagres, Jaris, Quitirrisí
Goicoechea: Guadalupe, San Francisco, Calle Blancos, Mata de Plátano, Ipís, Rancho Redondo, Purral
Santa Ana: Santa Ana, Salitral, Pozos, Uruca, Piedades, Brasil
Alajuelita: Alajuelita, San Josecito, San Antonio, Concepción, San Felipe
Vázquez de Coronado: San Isidro, San Rafael, Dulce Nombre de Jesús, Patalillo, Cascajal
Acosta: San Ignacio, Guaitil, Palmichal, Cangrejal, Sabanillas
Tibás: San Juan, Cinco Esquinas, Anselmo Llorente, León XIII, Colima
Moravia: San Vicente, San Jerónimo, La Trinidad
Montes de Oca: San Pedro, Sabanilla, Mercedes, San Rafael
Turrubares: San Pablo, San Pedro, San Juan de Mata, San Luis, Carara
Dota: Santa María, Jardín, Copey
Curridabat: Curridabat, Granadilla, Sánchez, Tirrases
Pérez Zeledón: San Isidro de El General, El General, Daniel Flores, Rivas, San Pedro, Platanares, Pejibaye, Cajón, Barú, Río Nuevo, Páramo, La Amistad
León Cortés Castro: San Pablo, San Andrés, Llano Bonito, San Isidro, Santa Cruz, San Antonio`,
  ],
  [
    'Alajuela',
    `Alajuela: Alajuela, San José, Carrizal, San Antonio, Guácima, San Isidro, Sabanilla, San Rafael, Río Segundo, Desamparados, Turrúcares, Tambor, Garita, Sarapiquí
San Ramón: San Ramón, Santiago, San Juan, Piedades Norte, Piedades Sur, San Rafael, San Isidro, Ángeles, Alfaro, Volio, Concepción, Zapotal, Peñas Blancas, San Lorenzo
Grecia: Grecia, San Isidro, San José, San Roque, Tacares, Puente de Piedra, Bolívar
San Mateo: San Mateo, Desmonte, Jesús María, Labrador
Atenas: Atenas, Jesús, Mercedes, San Isidro, Concepción, San José, Santa Eulalia, Escobal
Naranjo: Naranjo, San Miguel, San José, Cirrí Sur, San Jerónimo, San Juan, El Rosario, Palmitos
Palmares: Palmares, Zaragoza, Buenos Aires, Santiago, Candelaria, Esquipulas, La Granja
Poás: San Pedro, San Juan, San Rafael, Carrillos, Sabana Redonda
Orotina: Orotina, El Mastate, Hacienda Vieja, Coyolar, La Ceiba
San Carlos: Quesada, Florencia, Buenavista, Aguas Zarcas, Venecia, Pital, La Fortuna, La Tigra, La Palmera, Venado, Cutris, Monterrey, Pocosol
Zarcero: Zarcero, Laguna, Tapesco, Guadalupe, Palmira, Zapote, Brisas
Sarchí: Sarchí Norte, Sarchí Sur, Toro Amarillo, San Pedro, Rodríguez
Upala: Upala, Aguas Claras, San José o Pizote, Bijagua, Delicias, Dos Ríos, Yolillal, Canalete
Los Chiles: Los Chiles, Caño Negro, El Amparo, San Jorge
Guatuso: San Rafael, Buenavista, Cote, Katira
Río Cuarto: Río Cuarto, Santa Rita, Santa Isabel`,
  ],
  [
    'Cartago',
    `Cartago: Oriental, Occidental, Carmen, San Nicolás, Aguacaliente, Guadalupe, Corralillo, Tierra Blanca, Dulce Nombre, Llano Grande, Quebradilla
Paraíso: Paraíso, Santiago, Orosi, Cachí, Llanos de Santa Lucía, Birrisito
La Unión: Tres Ríos, San Diego, San Juan, San Rafael, Concepción, Dulce Nombre, San Ramón, Río Azul
Jiménez: Juan Viñas, Tucurrique, Pejibaye, La Victoria
Turrialba: Turrialba, La Suiza, Peralta, Santa Cruz, Santa Teresita, Pavones, Tuis, Tayutic, Santa Rosa, Tres Equis, La Isabel, Chirripó
Alvarado: Pacayas, Cervantes, Capellades
Oreamuno: San Rafael, Cot, Potrero Cerrado, Cipreses, Santa Rosa
El Guarco: El Tejar, San Isidro, Tobosi, Patio de Agua`,
  ],
  [
    'Heredia',
    `Heredia: Heredia, Mercedes, San Francisco, Ulloa, Varablanca
Barva: Barva, San Pedro, San Pablo, San Roque, Santa Lucía, San José de la Montaña, Puente Salas
Santo Domingo: Santo Domingo, San Vicente, San Miguel, Paracito, Santo Tomás, Santa Rosa, Tures, Pará
Santa Bárbara: Santa Bárbara, San Pedro, San Juan, Jesús, Santo Domingo, Purabá
San Rafael: San Rafael, San Josecito, Santiago, Ángeles, Concepción
San Isidro: San Isidro, San José, Concepción, San Francisco
Belén: San Antonio, La Ribera, La Asunción
Flores: San Joaquín, Barrantes, Llorente
San Pablo: San Pablo, Rincón de Sabanilla
Sarapiquí: Puerto Viejo, La Virgen, Las Horquetas, Llanuras del Gaspar, Cureña`,
  ],
  [
    'Guanacaste',
    `Liberia: Liberia, Cañas Dulces, Mayorga, Nacascolo, Curubandé
Nicoya: Nicoya, Mansión, San Antonio, Quebrada Honda, Sámara, Nosara, Belén de Nosarita
Santa Cruz: Santa Cruz, Bolsón, Veintisiete de Abril, Tempate, Cartagena, Cuajiniquil, Diriá, Cabo Velas, Tamarindo
Bagaces: Bagaces, La Fortuna, Mogote, Río Naranjo
Carrillo: Filadelfia, Palmira, Sardinal, Belén
Cañas: Cañas, Palmira, San Miguel, Bebedero, Porozal
Abangares: Las Juntas, Sierra, San Juan, Colorado
Tilarán: Tilarán, Quebrada Grande, Tronadora, Santa Rosa, Líbano, Tierras Morenas, Arenal, Cabeceras
Nandayure: Carmona, Santa Rita, Zapotal, San Pablo, Porvenir, Bejuco
La Cruz: La Cruz, Santa Cecilia, La Garita, Santa Elena
Hojancha: Hojancha, Monte Romo, Puerto Carrillo, Huacas, Matambú`,
  ],
  [
    'Puntarenas',
    `Puntarenas: Puntarenas, Pitahaya, Chomes, Lepanto, Paquera, Manzanillo, Guacimal, Barranca, Isla del Coco, Cóbano, Chacarita, Chira, Acapulco, El Roble, Arancibia
Esparza: Espíritu Santo, San Juan Grande, Macacona, San Rafael, San Jerónimo, Caldera
Buenos Aires: Buenos Aires, Volcán, Potrero Grande, Boruca, Pilas, Colinas, Chánguena, Biolley, Brunka
Montes de Oro: Miramar, La Unión, San Isidro
Osa: Puerto Cortés, Palmar, Sierpe, Bahía Ballena, Piedras Blancas, Bahía Drake
Quepos: Quepos, Savegre, Naranjito
Golfito: Golfito, Guaycará, Pavón
Coto Brus: San Vito, Sabalito, Aguabuena, Limoncito, Pittier, Gutiérrez Braun
Parrita: Parrita
Corredores: Corredor, La Cuesta, Canoas, Laurel
Garabito: Jacó, Tárcoles, Lagunillas
Monteverde: Monteverde
Puerto Jiménez: Puerto Jiménez`,
  ],
  [
    'Limón',
    `Limón: Limón, Valle La Estrella, Río Blanco, Matama
Pococí: Guápiles, Jiménez, Rita, Roxana, Cariari, Colorado, La Colonia
Siquirres: Siquirres, Pacuarito, Florida, Germania, El Cairo, Alegría, Reventazón
Talamanca: Bratsi, Sixaola, Cahuita, Telire
Matina: Matina, Batán, Carrandi
Guácimo: Guácimo, Mercedes, Pocora, Río Jiménez, Duacarí`,
  ],
];

/**
 * Turns a place in a list, counted from zero, into a code counted from one: index 0 gives `01`,
 * index 8 gives `09` and index 9 gives `10`. Padding stops at two characters, so a list of more
 * than 99 entries would get codes of three digits, beginning with `100` at index 99.
 */
const twoDigits = (index: number) => String(index + 1).padStart(2, '0');

/**
 * Keys a list by code, so the place of an entry is its code: inserting or removing one in the
 * middle renumbers all that follow. Equal names don't collide, because the names are values and
 * not keys. JavaScript puts keys such as `10` ahead of keys such as `01` when it walks through an
 * object, so the twenty cantons of San José come out as `10` to `20` and then `01` to `09`.
 * Whoever needs them in order must sort by key.
 */
const numbered = <Value>(values: Value[], codeOf = twoDigits) =>
  Object.fromEntries(values.map((value, index) => [codeOf(index), value]));

/**
 * Built once, when the module loads, as three nested levels: province, canton, district. Provinces
 * get a code without padding, from `1` for San José to `7` for Limón, while the two levels below
 * use `twoDigits`. To follow one path, `provincias['1'].cantones['02'].distritos['03']` goes to
 * San José, then to its second line, Escazú, and there to the third name, San Rafael.
 */
export const provincias = numbered(
  provinces.map(([nombre, cantons]) => ({
    nombre,
    cantones: numbered(
      cantons.split('\n').map((canton) => {
        // Each line of the text is one canton, with its name before the first `: ` and its
        // districts after it. Lines must start at the margin, since spaces used as indentation
        // would become part of the name. A blank line, or a line break before the closing
        // backtick, would count as a canton with an empty name, and one in the middle would also
        // shift the codes of the cantons below it.
        const [name, districts = ''] = canton.split(': ');
        // Districts are split at a comma with one space, and nothing is trimmed, so a missing
        // space would join two names and lower the codes of the rest. A canton with a single
        // district still gets a list: `Parrita: Parrita` becomes `{ '01': 'Parrita' }`. If a line
        // had no `: `, the default above would keep `split` from failing, and the canton would get
        // one district with an empty name.
        return { nombre: name, distritos: numbered(districts.split(', ')) };
      }),
    ),
  })),
  (index) => String(index + 1),
);
