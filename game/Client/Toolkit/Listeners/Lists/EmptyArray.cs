/*
 * Keeps one shared empty array for each element type T.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public static class EmptyArray<T>
{
    public static readonly T[] Instance = [];
}
