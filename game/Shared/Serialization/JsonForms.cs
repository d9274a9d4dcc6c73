/*
 * Builds the option sets that decide how records and balance documents look in JSON. Both start
 * from Common and differ in converters, in null handling and in the modifiers, which the
 * serializer runs when it builds a type's metadata. A change here changes text that is stored or
 * sent, so old text must still be readable after it.
 */
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The settings behind <see cref="Json"/>, for code that works on readers, writers or nodes.</summary>
public static class JsonForms
{
    /// <summary>Saved and sent records.</summary>
    public static JsonSerializerOptions Records { get; } =
        new(Common())
        {
            TypeInfoResolver = new DefaultJsonTypeInfoResolver
            {
                Modifiers = { KeepStoredMembers, WriteAbsentTextsAsEmpty },
            },
            Converters =
            {
                new TypedIdConverterFactory(inline: true),
                new EnumConverterFactory(),
                new InlineIdConverter(),
                new PropertyConverter(),
                new UntypedValueConverter(),
            },
        };

    /// <summary>
    /// Copies Records and so must stand below it, because static initializers run in the order of
    /// the text.
    /// </summary>
    public static JsonSerializerOptions IndentedRecords { get; } = new(Records) { WriteIndented = true };

    /// <summary>Balance documents.</summary>
    public static JsonSerializerOptions Documents { get; } =
        new(Common())
        {
            WriteIndented = true,
            DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
            TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepStoredMembers } },
            Converters = { new TypedIdConverterFactory(inline: false), new SerializableDictionaryConverterFactory() },
        };

    static JsonSerializerOptions Common() =>
        new()
        {
            IncludeFields = true,
            NewLine = "\n",
            NumberHandling =
                JsonNumberHandling.AllowNamedFloatingPointLiterals | JsonNumberHandling.AllowReadingFromString,
            // These texts never stand inside a web page, so names may keep their own letters.
            Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        };

    /// <summary>Leaves out what is computed, and puts the members of a base record first.</summary>
    static void KeepStoredMembers(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object)
            return;

        // The loop runs over a copy, because removing a member changes the list itself.
        foreach (var member in type.Properties.ToArray())
        {
            // A property without a setter stays if a constructor parameter fills it. Fields are no
            // PropertyInfo and stay even when they are read-only.
            if (member is { AttributeProvider: PropertyInfo, Set: null, AssociatedParameter: null })
                type.Properties.Remove(member);
            else
                member.Order = Depth(member.DeclaringType);
        }
    }

    /// <summary>
    /// Object has depth 0, a record directly below it 1 and one derived from that 2. The serializer
    /// writes lower orders first.
    /// </summary>
    static int Depth(Type type) => type.BaseType is { } baseType ? 1 + Depth(baseType) : 0;

    static void WriteAbsentTextsAsEmpty(JsonTypeInfo type)
    {
        // Only the getter is wrapped, so the record keeps its null, but after a round trip the
        // text is empty. Strings inside lists or maps are not covered.
        foreach (var member in type.Properties)
            if (member.PropertyType == typeof(string) && member.Get is { } read)
                member.Get = record => read(record) ?? "";
    }
}
