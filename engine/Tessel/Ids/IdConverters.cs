using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tessel;

/// <summary>An integer id as a bare JSON number, and as the name of a member where it keys a map.</summary>
public class IntegerIdConverter<TId> : JsonConverter<TId>
    where TId : struct, ITypedId<TId, int>
{
    public override TId Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        reader.TokenType == JsonTokenType.String ? Parse(reader.GetString()) : TId.From(reader.GetInt32());

    public override void Write(Utf8JsonWriter writer, TId value, JsonSerializerOptions options) =>
        writer.WriteNumberValue(value.value);

    public override TId ReadAsPropertyName(
        ref Utf8JsonReader reader,
        Type typeToConvert,
        JsonSerializerOptions options
    ) => Parse(reader.GetString());

    public override void WriteAsPropertyName(Utf8JsonWriter writer, TId value, JsonSerializerOptions options) =>
        writer.WritePropertyName(value.value.ToString(CultureInfo.InvariantCulture));

    static TId Parse(string? text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? TId.From(number)
            : throw new JsonException($"'{text}' is not a {typeof(TId).Name}.");
}

/// <summary>A text id as a bare JSON string or null, and as the name of a member where it keys a map.</summary>
public class TextIdConverter<TId> : JsonConverter<TId>
    where TId : struct, ITypedId<TId, string>
{
    public override TId Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        TId.From(reader.GetString()!);

    public override void Write(Utf8JsonWriter writer, TId value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.value);

    public override TId ReadAsPropertyName(
        ref Utf8JsonReader reader,
        Type typeToConvert,
        JsonSerializerOptions options
    ) => TId.From(reader.GetString()!);

    public override void WriteAsPropertyName(Utf8JsonWriter writer, TId value, JsonSerializerOptions options) =>
        writer.WritePropertyName(value.value ?? "");
}
