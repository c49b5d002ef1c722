using System.Text;

namespace larkmoor.desktop;

/// <summary>The game goes on when nobody can read any more what it says: its terminal was closed, or its log has filled the disk.</summary>
sealed class LastingWriter(TextWriter terminal) : TextWriter
{
    public override Encoding Encoding => terminal.Encoding;

    public override void Write(char value) => Write($"{value}");

    public override void WriteLine(string? value) => Write(value + NewLine);

    public override void Write(string? value)
    {
        try
        {
            terminal.Write(value);
        }
        catch (IOException)
        {
        }
    }
}
