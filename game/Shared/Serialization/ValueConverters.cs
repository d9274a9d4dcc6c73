/*
 * Reduces a flag, an id and a mould property to one bare JSON value each, and rebuilds them from
 * it.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A flag as 1 or 0. Named on the members that need it.</summary>
public sealed class BoolToIntConverter : JsonConverter<bool>
{
    /// <summary>
    /// Compares the value's text, so the number 1 and the string "1" both give true. Anything else
    /// gives false, even JSON true, whose text is "True".
    /// </summary>
    public override bool Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        JsonElement.ParseValue(ref reader).ToString() == "1";

    public override void Write(Utf8JsonWriter writer, bool value, JsonSerializerOptions options) =>
        writer.WriteNumberValue(value ? 1 : 0);
}

sealed class InlineIdConverter : JsonConverter<SystemOrPlayerId>
{
    public override SystemOrPlayerId Read(
        ref Utf8JsonReader reader,
        Type typeToConvert,
        JsonSerializerOptions options
    ) => new(reader.GetString());

    public override void Write(Utf8JsonWriter writer, SystemOrPlayerId value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.value);
}

sealed class PropertyConverter : JsonConverter<MouldProperty>
{
    /// <summary>
    /// The asset path is the whole stored form; nothing else of the property is written.
    /// </summary>
    public override MouldProperty Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        new(reader.GetString()!);

    public override void Write(Utf8JsonWriter writer, MouldProperty value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.assetPath);
}
