// What nearly every file of the makers speaks of.
global using engine.core.rules;
global using System.Numerics;
