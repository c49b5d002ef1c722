using larkmoor.desktop;

Terminal.Join();
LargePages.Ask();
try
{
    return Options.Read(args) switch
    {
        null => 0,
        { Serve: { } address } options => Host.Run(options, address),
        { Stage: null } options => Game.Run(options),
        var options => StageBreak.PlayAll(options),
    };
}
catch (UserError error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
