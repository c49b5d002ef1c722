using larkmoor.art.ui;
using SkiaSharp;

namespace larkmoor.art.sounds;

/// <summary>Shows sounds to the eye: how loud they are over time, and which pitches they hold.</summary>
static class Scope
{
    const int Window = 2048, Low = 40;

    /// <summary>All sounds, or those whose names begin with one of the words.</summary>
    public static int Run(string folder, string[] names)
    {
        Directory.CreateDirectory(folder);
        var sounds = Effects.Tapes().Concat(Music.Pieces).Where(sound => names.Length == 0 || names.Any(sound.Name.StartsWith)).AsParallel().AsOrdered().Select(sound => (sound.Name, Tape: sound.Play())).ToList();
        Save(sounds, Path.Combine(folder, "sounds.png"));
        foreach (var (name, tape) in sounds) File.WriteAllBytes(Path.Combine(folder, name + ".wav"), Wave(tape));
        return 0;
    }

    static byte[] Wave(Tape tape)
    {
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        int size = tape.Left.Length * 4;
        writer.Write("RIFF"u8);
        writer.Write(36 + size);
        writer.Write("WAVEfmt "u8);
        foreach (int number in new[] { 16, 1 | 2 << 16, tape.Rate, tape.Rate * 4, 4 | 16 << 16 }) writer.Write(number);
        writer.Write("data"u8);
        writer.Write(size);
        foreach (var (left, right) in tape.Left.Zip(tape.Right))
        {
            writer.Write((short)(left * short.MaxValue));
            writer.Write((short)(right * short.MaxValue));
        }
        return file.ToArray();
    }

    /// <summary>A row of its own for each sound, with its length, loudness and highest peak.</summary>
    public static void Save(IReadOnlyList<(string Name, Tape Tape)> sounds, string file)
    {
        const int Width = 620, Height = 150, Columns = 4;
        using var surface = SKSurface.Create(new SKImageInfo(Width * Columns, (sounds.Count + Columns - 1) / Columns * Height));
        surface.Canvas.Clear(Palette.Cream.Light);
        using var font = new SKFont(SKTypeface.FromStream(new MemoryStream(Fonts.Read("TAHOMA.ttf"))), 15);
        using var ink = new SKPaint { Color = Palette.Ink, IsAntialias = true };
        foreach (var (i, (name, tape)) in sounds.Index())
        {
            surface.Canvas.Save();
            surface.Canvas.Translate(i % Columns * Width, i / Columns * Height);
            float peak = MathF.Max(tape.Left.Max(MathF.Abs), tape.Right.Max(MathF.Abs));
            surface.Canvas.DrawText($"{name}  {tape.Seconds:0.0} s  {tape.Loudness():0.0} LUFS  peak {peak:0.00}", 8, 16, SKTextAlign.Left, font, ink);
            Draw(surface.Canvas, tape, SKRect.Create(8, 22, Width - 16, Height - 30));
            surface.Canvas.Restore();
        }
        using var sheet = surface.Snapshot();
        File.WriteAllBytes(file, sheet.Encode(SKEncodedImageFormat.Png, 100).ToArray());
    }

    static void Draw(SKCanvas canvas, Tape tape, SKRect box)
    {
        using var picture = new SKBitmap((int)box.Width, (int)box.Height);
        int wave = 30, tones = picture.Height - wave;
        for (int x = 0; x < picture.Width; x++)
        {
            int from = (int)((long)tape.Left.Length * x / picture.Width), to = Math.Max(from + 1, (int)((long)tape.Left.Length * (x + 1) / picture.Width));
            float loud = tape.Left.AsSpan(from, to - from).ToArray().Max(MathF.Abs);
            for (int y = 0; y < wave; y++) picture.SetPixel(x, y, MathF.Abs(y - wave / 2f) < loud * wave / 2 ? Palette.Green.Face : Palette.Cream.Face);
            var spectrum = Spectrum(tape, from);
            for (int y = 0; y < tones; y++)
            {
                float frequency = Low * MathF.Pow(tape.Rate / 2f / Low, 1 - y / (float)tones);
                float level = 20 * MathF.Log10(spectrum[Math.Min(Window / 2 - 1, (int)(frequency * Window / tape.Rate))] + 1e-6f);
                picture.SetPixel(x, wave + y, Palette.Dark.Light.Mix(Palette.Gold.Light, Math.Clamp((level + 80) / 70, 0, 1)));
            }
        }
        canvas.DrawBitmap(picture, box.Left, box.Top, SKSamplingOptions.Default);
    }

    static float[] Spectrum(Tape tape, int at)
    {
        var values = new Complex[Window];
        for (int i = 0; i < Window && at + i < tape.Left.Length; i++) values[i] = (tape.Left[at + i] + tape.Right[at + i]) * .5 * (.5 - .5 * Math.Cos(Math.Tau * i / Window));
        Transform(values);
        return [.. values.Take(Window / 2).Select(value => (float)value.Magnitude * 4 / Window)];
    }

    static void Transform(Complex[] values)
    {
        int count = values.Length;
        for (int i = 1, j = 0; i < count; i++)
        {
            int bit = count >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            if (i < j) (values[i], values[j]) = (values[j], values[i]);
        }
        for (int size = 2; size <= count; size *= 2)
        {
            var turn = Complex.FromPolarCoordinates(1, -Math.Tau / size);
            for (int start = 0; start < count; start += size)
            {
                var factor = Complex.One;
                for (int i = start; i < start + size / 2; i++, factor *= turn)
                {
                    var odd = values[i + size / 2] * factor;
                    (values[i + size / 2], values[i]) = (values[i] - odd, values[i] + odd);
                }
            }
        }
    }
}
