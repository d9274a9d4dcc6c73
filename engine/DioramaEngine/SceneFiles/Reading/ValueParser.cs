/*
 * Finds for a type the function that turns attribute text into its value. For tries the built-in
 * kinds first, then the parsers known to SceneTables, and at last types that can parse or
 * construct themselves. The vector, rotation, rectangle and border parsers split their text
 * through Numbers, which checks how many there are and reads each one with ParsePrimitive. Numbers
 * are read with the invariant culture, so a file means the same on every machine.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace DioramaEngine;

/// <summary>Reads the attributes that stand for a plain value. A wrong text throws <see cref="FormatException"/>.</summary>
static class ValueParser
{
    static CultureInfo Invariant => CultureInfo.InvariantCulture;

    /// <summary>Null if the type is no plain value.</summary>
    public static Func<string, object?>? For(Type type, Theme theme)
    {
        // Empty text means null here, while the inner parser handles other text.
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return For(inner, theme) is { } parse ? text => text == "" ? null : parse(text) : null;
        if (type == typeof(Color))
            return text => theme.ParseColor(text);
        if (type == typeof(string) || type == typeof(object))
            return text => text;
        if (type.IsEnum)
            return text => ParseEnum(type, text);
        // Reflection doesn't count decimal as a primitive, so it is named separately.
        if (type.IsPrimitive || type == typeof(decimal))
            return text => ParsePrimitive(type, text);
        return SceneTables.FindParser(type) ?? ForWrapper(type, theme);
    }

    /// <summary>
    /// A single number counts for both: "5" gives (5, 5), since n[^1] is then also n[0].
    /// </summary>
    [SceneParser]
    public static Vector2 ParseVector2(string text) => Numbers(text, 1, 2) is var n ? new(n[0], n[^1]) : default;

    /// <summary>
    /// One number fills all three, while "1,2" leaves z at 0.
    /// </summary>
    [SceneParser]
    public static Vector3 ParseVector3(string text) =>
        Numbers(text, 1, 2, 3) switch
        {
            [var all] => new(all),
            var n => new(n[0], n[1], n.ElementAtOrDefault(2)),
        };

    [SceneParser]
    public static Vector4 ParseVector4(string text) => new(Numbers(text, 4));

    /// <summary>
    /// One number turns about z: "90" becomes (0, 0, 90). Checking the count first refuses two
    /// numbers, which ParseVector3 would accept.
    /// </summary>
    [SceneParser]
    public static Quaternion ParseRotation(string text) =>
        Rotations.FromEuler(Numbers(text, 1, 3) is [var z] ? new(0, 0, z) : ParseVector3(text));

    [SceneParser]
    public static Rect ParseRect(string text) => Numbers(text, 4) is var n ? new(n[0], n[1], n[2], n[3]) : default;

    /// <summary>All sides; or left and right, top and bottom; or left, top, right, bottom.</summary>
    [SceneParser]
    public static Border ParseBorder(string text) =>
        Numbers(text, 1, 2, 4) switch
        {
            [var left, var top, var right, var bottom] => new(left, bottom, right, top),
            var n => new(n[0], n[^1], n[0], n[^1]),
        };

    public static float Number(string text) => (float)ParsePrimitive(typeof(float), text);

    /// <summary>
    /// An empty piece, as in "1,", fails in Number before the count is checked.
    /// </summary>
    static float[] Numbers(string text, params int[] counts)
    {
        float[] numbers = [.. text.Split(',').Select(Number)];
        return counts.Contains(numbers.Length)
            ? numbers
            : throw new FormatException($"'{text}' is not {string.Join(" or ", counts)} numbers");
    }

    static object ParsePrimitive(Type type, string text)
    {
        // Without the check for commas, "1,5" would be read as 15. Its exception is caught below
        // as well, so that it gets the same message as other wrong text.
        try
        {
            // The converter would take a comma as the mark of thousands.
            return type != typeof(char) && text.Contains(',')
                ? throw new FormatException()
                : Convert.ChangeType(text, type, Invariant);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            // Overflow ends here too: "300" for a byte is reported as not a whole number.
            var expected = Type.GetTypeCode(type) switch
            {
                TypeCode.Boolean => "true or false",
                TypeCode.Char => "one character",
                TypeCode.Single or TypeCode.Double or TypeCode.Decimal => "a number",
                _ => "a whole number",
            };
            throw new FormatException($"'{text}' is not {expected}");
        }
    }

    /// <summary>
    /// "Left|Top" is read as combined flags, and "top-left" finds TopLeft on the second try.
    /// Hyphens are removed only then, so that a negative number keeps its sign on the first.
    /// </summary>
    static object ParseEnum(Type type, string text) =>
        Enum.TryParse(type, text.Replace('|', ','), ignoreCase: true, out var value)
        || Enum.TryParse(type, text.Replace("-", ""), ignoreCase: true, out value)
            ? value
            : throw new FormatException(
                $"'{text}' is no {type.Name}.{Mistakes.Offer(text, "Values", Enum.GetNames(type))}"
            );

    // Ids and the like: a type that parses itself, or a struct that is made from one plain value.
    static Func<string, object?>? ForWrapper(Type type, Theme theme)
    {
        // Otherwise reflection would wrap a FormatException in a TargetInvocationException, and
        // callers that catch the former would miss it.
        const BindingFlags Unwrapped = BindingFlags.DoNotWrapExceptions;
        // The overload with a format provider is preferred, because the other may follow the
        // culture of the machine.
        if (type.GetMethod("Parse", [typeof(string), typeof(IFormatProvider)]) is { IsStatic: true } withCulture)
            return text => withCulture.Invoke(null, Unwrapped, null, [text, Invariant], null);
        if (type.GetMethod("Parse", [typeof(string)]) is { IsStatic: true } plain)
            return text => plain.Invoke(null, Unwrapped, null, [text], null);

        if (!type.IsValueType)
            return null;

        // The parameter is a string or a primitive, so the call to For doesn't recurse further.
        // For a struct made from an int, "7" is parsed to 7 and then handed to the constructor.
        var constructor = type.GetConstructor([typeof(string)])
            ?? type.GetConstructors().FirstOrDefault(c => c.GetParameters() is [{ ParameterType.IsPrimitive: true }]);
        return constructor is not null && For(constructor.GetParameters()[0].ParameterType, theme) is { } parse
            ? text => constructor.Invoke(Unwrapped, null, [parse(text)], null)
            : null;
    }
}
