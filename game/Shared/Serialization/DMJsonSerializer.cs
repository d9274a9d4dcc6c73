/*
 * Turns records into JSON text and back in the forms of JsonForms, with the fast reads handed to
 * the serializer given at construction. Writing passes the value as object, so that its runtime
 * type decides which members appear. The public reads parse inside Explained, which turns a
 * failure into a JsonException.
 */
using System.Text.Json;

namespace Wrenfield.Dunmarrow.DMShared;

public interface IBasicSerializer
{
    string Serialize<T>(T data);
    object Deserialize(string data, Type type);
    T Deserialize<T>(string data);
    T Deserialize<T>(Stream dataStream);
}

public interface ISerializer : IBasicSerializer
{
    object DeserializeFast(string data, Type type);
    T DeserializeFast<T>(string data);
}

/// <summary>Writes a record as what it is, not as what it is declared. A text that can't be read is a <see cref="JsonException"/>.</summary>
public sealed class DMJsonSerializer(IBasicSerializer fastSerializer) : ISerializer
{
    public string Serialize<T>(T data) => JsonSerializer.Serialize<object?>(data, JsonForms.IndentedRecords);

    public string SerializeCompact<T>(T data) => JsonSerializer.Serialize<object?>(data, JsonForms.Records);

    public string SerializeFast<T>(T data) => JsonSerializer.Serialize<object?>(data, JsonForms.Documents);

    public T Deserialize<T>(string data) =>
        Explained(() => (T)Read(data, typeof(T), JsonForms.Records), quotedData: data);

    public object Deserialize(string data, Type type) => Explained(() => Read(data, type, JsonForms.Records));

    public T Deserialize<T>(Stream dataStream)
    {
        // Disposing the reader closes the stream too. The text goes through the overload that
        // takes a type, so a failure message doesn't quote it.
        using var reader = new StreamReader(dataStream);
        return (T)Deserialize(reader.ReadToEnd(), typeof(T));
    }

    public T DeserializeFast<T>(string data) => Explained(() => fastSerializer.Deserialize<T>(data));

    public object DeserializeFast(string data, Type type) => Explained(() => fastSerializer.Deserialize(data, type));

    /// <summary>
    /// The JSON literal null yields no object and is refused here, so a caller gets a value or an
    /// exception.
    /// </summary>
    internal static object Read(string data, Type type, JsonSerializerOptions form) =>
        JsonSerializer.Deserialize(data, type, form) ?? throw new JsonException($"null is no {type.Name}.");

    /// <summary>
    /// Catches whatever read throws and keeps it as the inner exception. The text is quoted only
    /// when the caller passes it.
    /// </summary>
    static T Explained<T>(Func<T> read, string? quotedData = null)
    {
        try
        {
            return read();
        }
        catch (Exception failure)
        {
            var quote = quotedData is null ? "" : $"\n\n Data: {quotedData}";
            throw new JsonException($"Json could not be deserialized. Reason: {failure}{quote}", failure);
        }
    }
}
