using System.Buffers.Binary;

namespace tamvik;

/// <summary>Unpacks a sound bit by bit.</summary>
public sealed class SoundReader
{
    readonly SoundClip clip;
    readonly Predictor[] predictors;
    readonly short[] slice;
    int next, ready, used; // the next slice, and how much of the present one is there and given out

    public SoundReader(SoundClip clip)
    {
        this.clip = clip;
        predictors = new Predictor[clip.Channels];
        slice = new short[SoundSlice.Size * clip.Channels];
        Rewind();
    }

    public void Rewind()
    {
        Array.Fill(predictors, new());
        next = ready = used = 0;
    }

    /// <summary>Fills the target with the next samples, the channels taking turns. Returns how many there were, 0 at the end.</summary>
    public int Read(Span<short> target)
    {
        int count = 0;
        while (count < target.Length && (used < ready || Unpack()))
        {
            int part = Math.Min(ready - used, target.Length - count);
            slice.AsSpan(used, part).CopyTo(target[count..]);
            used += part;
            count += part;
        }
        return count;
    }

    bool Unpack()
    {
        int left = clip.Length - next * SoundSlice.Size;
        if (left <= 0) return false;
        for (int channel = 0; channel < clip.Channels; channel++)
        {
            ulong packed = BinaryPrimitives.ReadUInt64LittleEndian(clip.File.AsSpan(SoundClip.HeadSize + (next * clip.Channels + channel) * 8));
            SoundSlice.Unpack(packed, ref predictors[channel], slice.AsSpan(channel), clip.Channels);
        }
        next++;
        used = 0;
        ready = Math.Min(left, SoundSlice.Size) * clip.Channels;
        return true;
    }
}
