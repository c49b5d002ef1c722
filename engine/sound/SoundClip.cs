using System.Buffers.Binary;

namespace tamvik;

/// <summary>
/// A sound in its packed form, which is a fifth of its samples and is unpacked while it plays. Whatever a sound file's name ends in,
/// this is what it holds: <c>new SoundClip(package.Read("window_open.mp3"))</c>.
/// </summary>
/// <remarks>A file begins with a mark, the rate, the channels and the length; then come the slices, the channels taking turns.</remarks>
public sealed class SoundClip
{
    internal const int HeadSize = 16;
    const uint Mark = 0x31444E53; // "SND1"

    /// <exception cref="InvalidDataException">The file holds something else.</exception>
    public SoundClip(byte[] file)
    {
        File = file;
        if (file.Length >= HeadSize && Number(0) == Mark) (Rate, Channels, Length) = ((int)Number(4), (int)Number(8), (int)Number(12));
        if (Rate is < 1000 or > 200_000 || Channels is < 1 or > 8 || Length < 0 || HeadSize + SoundSlice.CountFor(Length) * Channels * 8L != file.Length)
            throw new InvalidDataException("This is no sound.");
    }

    /// <summary>Packs samples between -1 and 1. Those of a stereo sound take turns, left and right.</summary>
    public SoundClip(ReadOnlySpan<float> samples, int channels = 1, int rate = 44100) : this(Pack(samples, channels, rate)) { }

    public string Name { get; init; } = "";

    /// <summary>To be written to a sound file.</summary>
    public byte[] File { get; }

    public int Channels { get; }
    public int Rate { get; }

    /// <summary>Samples of each channel.</summary>
    public int Length { get; }

    public float Seconds => (float)Length / Rate;

    uint Number(int place) => BinaryPrimitives.ReadUInt32LittleEndian(File.AsSpan(place));

    static byte[] Pack(ReadOnlySpan<float> samples, int channels, int rate)
    {
        int length = samples.Length / channels, slices = SoundSlice.CountFor(length);
        var file = new byte[HeadSize + slices * channels * 8];
        foreach (var (place, number) in (ReadOnlySpan<(int, uint)>)[(0, Mark), (4, (uint)rate), (8, (uint)channels), (12, (uint)length)])
            BinaryPrimitives.WriteUInt32LittleEndian(file.AsSpan(place), number);

        Span<short> part = stackalloc short[SoundSlice.Size];
        for (int channel = 0; channel < channels; channel++)
        {
            var predictor = new Predictor();
            for (int slice = 0; slice < slices; slice++)
            {
                for (int i = 0; i < part.Length; i++)
                {
                    int sample = slice * SoundSlice.Size + i;
                    part[i] = sample < length ? (short)Math.Clamp(samples[sample * channels + channel] * 32767, -32768, 32767) : (short)0;
                }
                BinaryPrimitives.WriteUInt64LittleEndian(file.AsSpan(HeadSize + (slice * channels + channel) * 8), SoundSlice.Pack(part, ref predictor));
            }
        }
        return file;
    }
}
