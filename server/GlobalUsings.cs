// What nearly every file of the server speaks of.
global using engine.core.rules;
global using System.Globalization;
