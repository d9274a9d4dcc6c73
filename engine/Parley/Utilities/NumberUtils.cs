using System.Numerics;

namespace Parley;

public static class NumberUtils
{
    /// <summary>The number of bits that are set; 0 for a negative number.</summary>
    public static int GetPopCount(int n) => n <= 0 ? 0 : BitOperations.PopCount((uint)n);

    /// <summary>The least power of two that isn't below the number, and at least 1.</summary>
    public static int CeilToPowerOfTwo(int n) => n <= 1 ? 1 : (int)BitOperations.RoundUpToPowerOf2((uint)n);

    /// <summary>The greatest power of two that isn't above the number, and at least 1.</summary>
    public static int FloorToPowerOfTwo(int n) => n <= 1 ? 1 : 1 << BitOperations.Log2((uint)n);
}
