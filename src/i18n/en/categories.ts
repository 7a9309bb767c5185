export const categories = {
  notVisibleInSales: 'Hidden in sales',
  successCreate: 'Category created',
  successCreateDescription: 'The category has been created successfully',
  successUpdate: 'Category updated',
  successUpdateDescription: 'The category has been updated successfully',
  successDelete: 'Category deleted',
  successDeleteDescription: 'The category has been deleted successfully',
  categoryCannotBeRemoved: 'Cannot delete category',
  categoryHasProducts:
    'This category has products associated. Please remove or reassign products first.',
};
