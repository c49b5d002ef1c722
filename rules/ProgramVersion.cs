namespace engine.core.rules;

/// <summary>
/// The program's own number. It rises whenever commands, classes or rules change so that an older program would play another game:
/// the published files ask for it, and who has less is asked to install the new one.
/// </summary>
public static class ProgramVersion
{
    public const int CODE = 184;
}
