namespace larkmoor.desktop;

/// <summary>How a stage script and the program that it plays talk: lists of words, one question, one answer.</summary>
public sealed class StagePipe(Stream stream) : IDisposable
{
    // Word by word each side would wake the other one for every part of a line.
    readonly BinaryReader reader = new(new BufferedStream(stream));
    readonly BinaryWriter writer = new(new BufferedStream(stream));

    public void Send(params IReadOnlyList<string> words)
    {
        writer.Write(words.Count);
        foreach (string word in words) writer.Write(word);
        writer.Flush();
    }

    /// <summary>Waits for the other side. Throws an <see cref="IOException"/> once it has gone.</summary>
    public string[] Receive()
    {
        var words = new string[reader.ReadInt32()];
        for (int i = 0; i < words.Length; i++) words[i] = reader.ReadString();
        return words;
    }

    public void Dispose() => stream.Dispose();
}
