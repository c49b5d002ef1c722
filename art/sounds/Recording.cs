using System.Buffers.Binary;

namespace larkmoor.art.sounds;

/// <summary>What a script's player has heard, in numbers and as a picture beside the file: <c>./stage --heard FILE</c> writes it.</summary>
static class Recording
{
    /// <summary>As the sound library writes it: two channels that take turns, 16 bits each.</summary>
    const int Frame = 4;

    /// <summary>In LUFS. Below it one hears the room in which one sits.</summary>
    const float Silence = -55;

    public static int Measure(string file)
    {
        byte[] heard = File.ReadAllBytes(file);
        var tape = Read(heard, 0, heard.Length / Frame);
        float peak = MathF.Max(tape.Left.Max(MathF.Abs), tape.Right.Max(MathF.Abs));
        int quiet = 0, seconds = (int)tape.Seconds;
        Console.WriteLine("minute  LUFS  loudest s  peak dB  silent s");
        for (int minute = 0; minute * 60 < seconds; minute++)
        {
            int last = Math.Min(minute * 60 + 60, seconds);
            float[] each = [.. Enumerable.Range(minute * 60, last - minute * 60).Select(second => Read(heard, second * tape.Rate, tape.Rate).Loudness())];
            int silent = each.Count(loudness => loudness < Silence);
            var part = Read(heard, minute * 60 * tape.Rate, (last - minute * 60) * tape.Rate);
            Console.WriteLine($"{minute + 1,6} {part.Loudness(),5:0.0} {each.Max(),10:0.0} {Decibels(MathF.Max(part.Left.Max(MathF.Abs), part.Right.Max(MathF.Abs))),8:0.0} {silent,9}");
            quiet += silent;
        }
        Scope.Save([(Path.GetFileNameWithoutExtension(file), tape)], file + ".png");
        Console.WriteLine($"   all {tape.Loudness(),5:0.0} {"",10} {Decibels(peak),8:0.0} {quiet,9}  of {seconds} s");
        return 0;
    }

    static float Decibels(float level) => 20 * MathF.Log10(level + 1e-6f);

    static Tape Read(byte[] heard, int start, int length)
    {
        var tape = new Tape((length + .5f) / Tape.FullRate);
        for (int i = 0; i < Math.Min(length, tape.Left.Length); i++)
        {
            var frame = heard.AsSpan((start + i) * Frame);
            (tape.Left[i], tape.Right[i]) = (BinaryPrimitives.ReadInt16LittleEndian(frame) / 32768f, BinaryPrimitives.ReadInt16LittleEndian(frame[2..]) / 32768f);
        }
        return tape;
    }
}
