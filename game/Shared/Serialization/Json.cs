namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// The game's two JSON forms. Saved and sent records write ids as bare values and maps as objects. The fast form, that
/// of balance documents, mirrors the fields one to one. Client and server both write through here.
/// </summary>
public static class Json
{
    static readonly DMJsonSerializer serializer = new(new DioramaEngineSerializer());

    public static string Serialize<T>(T data) => serializer.Serialize(data);

    /// <summary>The text of <see cref="Serialize"/> on one line, for storage and the wire.</summary>
    public static string SerializeCompact<T>(T data) => serializer.SerializeCompact(data);

    public static T Deserialize<T>(string data) => serializer.Deserialize<T>(data);

    public static object Deserialize(string data, Type type) => serializer.Deserialize(data, type);

    public static string SerializeFast<T>(T data) => serializer.SerializeFast(data);

    public static T DeserializeFast<T>(string data) => serializer.DeserializeFast<T>(data);

    public static object DeserializeFast(string data, Type type) => serializer.DeserializeFast(data, type);

    /// <summary>A record that shares nothing with the given one.</summary>
    public static T Copy<T>(T record)
        where T : class => (T)Deserialize(SerializeCompact(record), record.GetType());
}
