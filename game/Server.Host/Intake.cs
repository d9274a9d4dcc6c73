using System.Buffers;

namespace Wrenfield.Dunmarrow.GameServer.Host;

/// <summary>
/// What has come of all requests and frames that aren't complete yet. They may fill only so much memory; then the largest
/// is cut off, so that no player's small one suffers from a stranger's large ones.
/// </summary>
sealed class Intake
{
    const int MaxBytes = 64 << 20;

    /// <summary>
    /// Shorter requests aren't counted. Hardly any is longer, so most of them don't have to wait for the lock.
    /// </summary>
    const int FreeBytes = 16 << 10;

    readonly Lock gate = new();
    readonly HashSet<Piece> large = [];

    /// <param name="cutOff">Ends the connection. Is called on any thread.</param>
    public Piece Begin(Action cutOff) => new(this, cutOff);

    void Hold(Piece piece)
    {
        Piece? largest = null;
        lock (gate)
        {
            large.Add(piece);
            if (large.Sum(each => each.Capacity) > MaxBytes)
                largest = large.MaxBy(each => each.Capacity);
        }
        largest?.CutOff();
    }

    void Release(Piece piece)
    {
        lock (gate)
            large.Remove(piece);
    }

    public sealed class Piece(Intake intake, Action cutOff) : IDisposable
    {
        ArrayBufferWriter<byte> buffer = new();

        public long Capacity => buffer.Capacity;

        public int Length => buffer.WrittenCount;

        public ReadOnlySpan<byte> Bytes => buffer.WrittenSpan;

        public Action CutOff => cutOff;

        public Memory<byte> GetMemory()
        {
            const int step = 4096;
            if (buffer.FreeCapacity < step)
            {
                buffer.GetMemory(step);
                if (buffer.Capacity > FreeBytes)
                    intake.Hold(this);
            }
            return buffer.GetMemory(step);
        }

        public void Advance(int count) => buffer.Advance(count);

        /// <summary>Makes room for the next one. What a large one has taken is given back.</summary>
        public void Clear()
        {
            if (buffer.Capacity > FreeBytes)
                Dispose();
            buffer.ResetWrittenCount();
        }

        public void Dispose()
        {
            intake.Release(this);
            buffer = new();
        }
    }
}
