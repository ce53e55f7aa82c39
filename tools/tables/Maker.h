#pragma once

// What makes goods: the column type of the table prod_base.
enum Maker { Field = 1, Tree, Animal, Kitchen };
