using System.Buffers;

namespace engine.core.rules;

/// <summary>Room to write into that grows, and is given back: a large document would otherwise leave twice its size behind each time.</summary>
internal sealed class PooledBuffer : IBufferWriter<byte>, IDisposable
{
    private byte[] _room = ArrayPool<byte>.Shared.Rent(1024);
    private int _length;

    public ReadOnlySpan<byte> written => _room.AsSpan(0, _length);

    public void Advance(int count) => _length += count;
    public Span<byte> GetSpan(int sizeHint = 0) => GetMemory(sizeHint).Span;

    public Memory<byte> GetMemory(int sizeHint = 0)
    {
        int needed = _length + Math.Max(sizeHint, 1);
        if (needed > _room.Length)
        {
            byte[] larger = ArrayPool<byte>.Shared.Rent(Math.Max(needed, _room.Length * 2));
            written.CopyTo(larger);
            ArrayPool<byte>.Shared.Return(_room);
            _room = larger;
        }
        return _room.AsMemory(_length);
    }

    public void Dispose() => ArrayPool<byte>.Shared.Return(_room);
}
