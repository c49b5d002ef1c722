// What nearly every file of the binding speaks of.
global using engine.core;
global using engine.core.gameobject.generates;
global using engine.core.interfaces;
global using engine.core.resources;
global using engine.core.rules;
global using engine.core.utils;
global using tamvik;
global using tamvikwrapper.zephobjects;
global using System.Numerics;
