#pragma once

// A document can name a tower as its family's current form and yet lack the record that says that it is owned; the family could then
// never be bought again.
namespace RollbackTowerSave {

// Gives such towers back, with the forms that lead to them, and apologises. Tells whether there were any.
bool DataFix();

}  // namespace RollbackTowerSave
