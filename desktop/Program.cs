using larkmoor.desktop;
using tamvikwrapper.network;

const string Unpack = "Please unpack the whole folder first.";

Terminal.Join();
Console.SetOut(new LastingWriter(Console.Out));
Console.SetError(new LastingWriter(Console.Error));
OutwardProxy.settle();
LargePages.Ask();
AppDomain.CurrentDomain.UnhandledException += (_, failure) =>
{
    var cause = ((Exception)failure.ExceptionObject).GetBaseException();
    Tell(cause is DllNotFoundException ? Unpack : $"Something went wrong, and the game has to close.\n\n{cause.Message}");
};
try
{
    return Options.Read(args) switch
    {
        null => 0,
        _ when !Game.IsWhole => throw new UserError(Unpack),
        { Serve: { } address } options => Host.Run(options, address),
        { Stage: null } options => Game.Run(options),
        var options => StageBreak.PlayAll(options),
    };
}
catch (UserError error)
{
    Console.Error.WriteLine(error.Message);
    Tell(error.Message);
    return 1;
}

// In a window of its own, where there is no terminal. It waits to be closed, and by scripts, servers and logs nobody sits who would.
void Tell(string message)
{
    if (!Terminal.IsThere && !args.Any(word => word is "--stage" or "--serve" or "--log")) SystemMessage.Show("Larkmoor", message);
}
