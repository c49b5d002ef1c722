using larkmoor.desktop;

try
{
    return Options.Read(args) is { } options ? Game.Run(options) : 0;
}
catch (UserError error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
