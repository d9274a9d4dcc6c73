/*
 * Decides whether a type can be filled item by item, and does the filling without knowing the type
 * at compile time. Of yields the shape, or null if the type is no such collection; Emptied and
 * With then work on values of that shape. Both may return another object than they were given, so
 * the caller has to store the result.
 */
using System.Collections;

namespace DioramaEngine;

/// <summary>How a list, array or dictionary is filled from a scene file.</summary>
/// <param name="Key">Null unless it is a dictionary.</param>
sealed record ListShape(Type Type, Type Item, Type? Key)
{
    public static ListShape? Of(Type type)
    {
        if (type.IsArray)
            return new(type, type.GetElementType()!, null);
        if (type == typeof(string))
            return null;

        // An interface can't be created, so one with a single type argument is tried as a List and
        // one with two as a Dictionary.
        var concrete = (type.IsInterface, type.GenericTypeArguments) switch
        {
            (true, [var item]) => typeof(List<>).MakeGenericType(item),
            (true, [var key, var item]) => typeof(Dictionary<,>).MakeGenericType(key, item),
            _ => type,
        };
        // This rules out ISet<int>, for example, which a List<int> doesn't implement.
        if (!concrete.IsAssignableTo(type))
            return null;
        // The non-generic interface is what With calls, and the generic one tells the item type
        // even for a class derived from a closed list type.
        if (concrete.IsAssignableTo(typeof(IDictionary)) && Arguments(typeof(IDictionary<,>)) is [var keys, var values])
            return new(concrete, values, keys);
        return concrete.IsAssignableTo(typeof(IList)) && Arguments(typeof(IList<>)) is [var items]
            ? new(concrete, items, null)
            : null;

        Type[]? Arguments(Type generic) =>
            Array
                .Find(concrete.GetInterfaces(), i => i.IsGenericType && i.GetGenericTypeDefinition() == generic)
                ?.GenericTypeArguments;
    }

    /// <summary>A list without items: the same one where that can be.</summary>
    public object Emptied(object? list)
    {
        if (Type.IsArray)
            return Array.CreateInstance(Item, 0);
        // A value of another type, such as an array behind an IList<int> property, is replaced by
        // a new List<int>.
        if (list is null || !Type.IsInstanceOfType(list))
            return Activator.CreateInstance(Type)!;
        (list as IList)?.Clear();
        (list as IDictionary)?.Clear();
        return list;
    }

    /// <summary>The list with one more item: the same one, unless it is an array.</summary>
    public object With(object? list, object? item, object? key = null)
    {
        list = Type.IsInstanceOfType(list) ? list! : Emptied(null);
        switch (list)
        {
            // Must come before the IList case: arrays are ILists too, but their Add throws.
            case Array old:
                var grown = Array.CreateInstance(Item, old.Length + 1);
                old.CopyTo(grown, 0);
                grown.SetValue(item, old.Length);
                return grown;
            case IDictionary dictionary:
                // A key that is already there gets the new value, so the count stays the same.
                dictionary[key!] = item;
                return list;
            default:
                ((IList)list).Add(item);
                return list;
        }
    }
}
