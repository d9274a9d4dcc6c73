/*
 * Reads and writes JSON through System.Text.Json, with the option sets in JsonForms deciding the
 * format. The Fast methods use the Documents options and the others the Records ones, indented for
 * Serialize. The reading methods all end in Read, which turns failures into a JsonException.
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
public sealed class DMJsonSerializer : ISerializer
{
    /// <summary>
    /// With object as the declared type, the serializer goes by the runtime type.
    /// </summary>
    public string Serialize<T>(T data) => JsonSerializer.Serialize<object?>(data, JsonForms.IndentedRecords);

    public string SerializeCompact<T>(T data) => JsonSerializer.Serialize<object?>(data, JsonForms.Records);

    public string SerializeFast<T>(T data) => JsonSerializer.Serialize<object?>(data, JsonForms.Documents);

    /// <summary>
    /// Only this overload quotes the whole text in the error message.
    /// </summary>
    public T Deserialize<T>(string data) => (T)Read(data, typeof(T), JsonForms.Records, quoteData: true);

    public object Deserialize(string data, Type type) => Read(data, type, JsonForms.Records);

    public T Deserialize<T>(Stream dataStream)
    {
        // Disposing the reader also closes the caller's stream.
        using var reader = new StreamReader(dataStream);
        return (T)Deserialize(reader.ReadToEnd(), typeof(T));
    }

    public T DeserializeFast<T>(string data) => (T)DeserializeFast(data, typeof(T));

    public object DeserializeFast(string data, Type type) => Read(data, type, JsonForms.Documents);

    static object Read(string data, Type type, JsonSerializerOptions form, bool quoteData = false)
    {
        try
        {
            // The JSON text null is refused here, and the catch below wraps this exception in a
            // second JsonException.
            return JsonSerializer.Deserialize(data, type, form) ?? throw new JsonException($"null is no {type.Name}.");
        }
        catch (Exception failure)
        {
            var quote = quoteData ? $"\n\n Data: {data}" : "";
            throw new JsonException($"Json could not be deserialized. Reason: {failure}{quote}", failure);
        }
    }
}
