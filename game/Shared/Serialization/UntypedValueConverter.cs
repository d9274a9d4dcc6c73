/*
 * Maps JSON values of undeclared type to plain .NET ones and back, passing the options on so that
 * nested values follow the same settings.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Fills a member of type <see cref="object"/> with plain values, lists and maps. Fractions stay exact.</summary>
sealed class UntypedValueConverter : JsonConverter<object>
{
    /// <summary>
    /// A whole number that fits a long becomes one, so 5 gives a long; 5.5 or a larger whole number
    /// falls through to decimal.
    /// </summary>
    public override object? Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        reader.TokenType switch
        {
            JsonTokenType.StartObject => JsonSerializer.Deserialize<Dictionary<string, object?>>(ref reader, options),
            JsonTokenType.StartArray => JsonSerializer.Deserialize<List<object?>>(ref reader, options),
            JsonTokenType.Number when reader.TryGetInt64(out var whole) => whole,
            JsonTokenType.Number => reader.GetDecimal(),
            JsonTokenType.True or JsonTokenType.False => reader.GetBoolean(),
            _ => reader.GetString(),
        };

    public override void Write(Utf8JsonWriter writer, object value, JsonSerializerOptions options)
    {
        // Serializing a bare object by its runtime type would ask for an object converter again,
        // so it is written directly.
        if (value.GetType() == typeof(object))
            writer.WriteRawValue("{}");
        else
            JsonSerializer.Serialize(writer, value, value.GetType(), options);
    }
}
