namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Reads the form that mirrors the fields one to one. Its failures reach the caller as they are.</summary>
public sealed class DioramaEngineSerializer : IBasicSerializer
{
    public string Serialize<T>(T data) => throw new NotImplementedException("This serializer only reads.");

    public object Deserialize(string data, Type type) => DMJsonSerializer.Read(data, type, JsonForms.Documents);

    public T Deserialize<T>(string data) => (T)Deserialize(data, typeof(T));

    public T Deserialize<T>(Stream dataStream)
    {
        using var reader = new StreamReader(dataStream);
        return Deserialize<T>(reader.ReadToEnd());
    }
}
