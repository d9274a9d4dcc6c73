/*
 * Stores a SerializableDictionary as an object of two arrays instead of the JSON object the
 * serializer would write by default. The factory recognises the map type and makes a Converter for
 * its key and value types. That one goes through Columns in both directions and hands on the
 * options, so keys and values take the same form as the rest of the document.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Wrenfield.Dunmarrow.DMShared;

sealed class SerializableDictionaryConverterFactory : JsonConverterFactory
{
    public override bool CanConvert(Type typeToConvert) =>
        typeToConvert.IsGenericType && typeToConvert.GetGenericTypeDefinition() == typeof(SerializableDictionary<,>);

    public override JsonConverter CreateConverter(Type typeToConvert, JsonSerializerOptions options) =>
        (JsonConverter)
            Activator.CreateInstance(typeof(Converter<,>).MakeGenericType(typeToConvert.GenericTypeArguments))!;

    sealed class Converter<TKey, TValue> : JsonConverter<SerializableDictionary<TKey, TValue>>
        where TKey : notnull
    {
        public override SerializableDictionary<TKey, TValue> Read(
            ref Utf8JsonReader reader,
            Type typeToConvert,
            JsonSerializerOptions options
        )
        {
            var columns = JsonSerializer.Deserialize<Columns>(ref reader, options);
            var map = new SerializableDictionary<TKey, TValue>();
            // A missing or null array counts as empty, so {} gives an empty map. Add is needed
            // here, as the indexer would overwrite a repeated key without an error.
            foreach (var (key, value) in (columns._keys ?? []).Zip(columns._values ?? []))
                map.Add(key, value);
            return map;
        }

        public override void Write(
            Utf8JsonWriter writer,
            SerializableDictionary<TKey, TValue> value,
            JsonSerializerOptions options
        ) => JsonSerializer.Serialize(writer, new Columns([.. value.Keys], [.. value.Values]), options);

        /// <summary>
        /// The parameter names are the member names in the file, so renaming one changes the
        /// format.
        /// </summary>
        readonly record struct Columns(TKey[]? _keys, TValue[]? _values);
    }
}
