// What nearly every file of the framework speaks of.
global using engine.core.gameobject.objects.tasks;
global using engine.core.interfaces;
global using engine.core.rules;
global using engine.core.utils;
