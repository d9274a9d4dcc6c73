/*
 * Adds to a request map a type name, stored as an ordinary entry and so written and read with the
 * others.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A map that names its own type.</summary>
public class GSObject : GSRequestData
{
    const string TypeKey = "@class";

    public GSObject() { }

    public GSObject(IDictionary<string, object?> data)
        : base(data) { }

    /// <summary>Copies the other's map.</summary>
    public GSObject(GSData wrapper)
        : base(wrapper.BaseData) { }

    /// <summary>
    /// Here a string is the type's name, while the base class takes a string as JSON text; use
    /// FromJson for that.
    /// </summary>
    public GSObject(string type) => Add(TypeKey, type);

    public string? Type => GetString(TypeKey);

    public static GSObject? FromJson(string? json) =>
        GSJson.From(json) is IDictionary<string, object?> map ? new(map) : null;
}
