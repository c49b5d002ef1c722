// What nearly every file of the program speaks of.
global using engine.core.utils;
global using larkmoor.ui.windows;
global using tamvik;
global using System.Numerics;
