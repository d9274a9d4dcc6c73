/*
 * Gives types that implement ITypedId a converter that stores just the value they hold.
 * ValueTypeOf finds the type of that value, and CreateConverter picks the converter by it and by
 * inline. The form that isn't inline goes through the one-member Wrapped in both directions.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Wrenfield.Dunmarrow.DMShared;

/// <param name="inline">A bare <c>7</c>, also as the name of a member; otherwise <c>{"value":7}</c>.</param>
sealed class TypedIdConverterFactory(bool inline) : JsonConverterFactory
{
    public override bool CanConvert(Type typeToConvert) => ValueTypeOf(typeToConvert) is not null;

    public override JsonConverter CreateConverter(Type typeToConvert, JsonSerializerOptions options)
    {
        var valueType = ValueTypeOf(typeToConvert)!;
        // An inline id whose value is of another type than int gets the TextIdConverter.
        var converter =
            !inline ? typeof(WrappedIdConverter<,>).MakeGenericType(typeToConvert, valueType)
            : valueType == typeof(int) ? typeof(IntegerIdConverter<>).MakeGenericType(typeToConvert)
            : typeof(TextIdConverter<>).MakeGenericType(typeToConvert);
        return (JsonConverter)Activator.CreateInstance(converter)!;
    }

    /// <summary>
    /// The interface is looked up by name, and its second type argument is the value's type. Null
    /// means the type is no id.
    /// </summary>
    static Type? ValueTypeOf(Type id) => id.GetInterface(typeof(ITypedId<,>).Name)?.GenericTypeArguments[1];

    sealed class WrappedIdConverter<TId, TValue> : JsonConverter<TId>
        where TId : struct, ITypedId<TId, TValue>
    {
        /// <summary>
        /// A missing member leaves the default, so {} gives the id made from 0 when the value is an
        /// int.
        /// </summary>
        public override TId Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            TId.From(JsonSerializer.Deserialize<Wrapped>(ref reader, options).value);

        // An absent text is written like an empty one, so that equal documents have equal files.
        public override void Write(Utf8JsonWriter writer, TId value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, new Wrapped(value.value ?? (TValue)(object)""), options);

        readonly record struct Wrapped(TValue value);
    }
}
