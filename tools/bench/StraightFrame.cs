using System.Numerics;
using System.Runtime.InteropServices;
using tamvik;

namespace larkmoor.bench;

/// <summary>
/// A frame without an engine: the draws of an earlier one are known, and go to the graphics library one after the other, with the same
/// vertices, programs and pictures. Nothing is searched, sorted or laid out.
/// </summary>
sealed class StraightFrame(Graphics graphics, List<DrawCall> calls)
{
    public void Draw()
    {
        var target = calls[0].Target;
        graphics.Clear(target, Vector4.One);
        foreach (ref readonly var call in CollectionsMarshal.AsSpan(calls))
        {
            if (call.Target != target)
            {
                if (target is { Texture: null }) target.CopyTo(call.Target); // the smooth world goes into the window
                else graphics.Clear(call.Target, Vector4.One);
                target = call.Target;
            }
            graphics.Draw(call);
        }
    }
}
