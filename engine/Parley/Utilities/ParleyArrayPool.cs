/*
 * Arrays go round between two lists: GetArray takes the one that has waited longest, or makes one
 * when none waits, and ReleaseArray puts it at the end of the queue again.
 */
namespace Parley;

/// <summary>Lends arrays of one length. They keep what their last user left in them.</summary>
public sealed class ParleyArrayPool<T>
{
    readonly List<T[]> _available = [];
    readonly List<T[]> _inUse = [];
    readonly int _arrayLength;

    public ParleyArrayPool(int initialCapacity, int arrayLength)
    {
        if (initialCapacity < 0)
            throw new ArgumentOutOfRangeException(nameof(initialCapacity), "initialCapacity must be non-negative.");
        if (arrayLength <= 0)
            throw new ArgumentOutOfRangeException(nameof(arrayLength), "arrayLength must be positive.");

        _arrayLength = arrayLength;
        for (var i = 0; i < initialCapacity; i++)
            _available.Add(new T[arrayLength]);
    }

    public T[] GetArray()
    {
        var array = _available.Count == 0 ? new T[_arrayLength] : _available[0];
        // A new array isn't put in the waiting list here, so a count above zero still means that
        // the array came from the front of it.
        if (_available.Count > 0)
            _available.RemoveAt(0);
        _inUse.Add(array);
        return array;
    }

    public void ReleaseArray(T[] array)
    {
        ArgumentNullException.ThrowIfNull(array);
        _available.Add(array);
        _inUse.Remove(array);
    }
}
