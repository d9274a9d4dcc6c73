/*
 * Adds the writing side to GSData: a request is built by chained calls and read with the inherited
 * getters. Each typed Add stores its value through With, which replaces what stood under the name
 * and returns the same object. Dates and JSON texts are converted first and a container is
 * replaced by its map, but lists and maps stay shared with the caller, so later changes to them
 * show in the JSON text.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.DMShared;

public interface IRequestData : IDataContainer
{
    /// <summary>Sets a value. A key that is present keeps its place.</summary>
    void Add(string paramName, object? value);
    IRequestData AddString(string paramName, string? value);
    IRequestData AddJSONStringAsObject(string paramName, string? jsonString);
    IRequestData AddDate(string paramName, DateTime date);
    IRequestData AddBoolean(string paramName, bool value);
    IRequestData AddNumber<T>(string paramName, T value)
        where T : System.Numerics.INumber<T>;
    IRequestData AddNumberList<T>(string paramName, List<T> child)
        where T : System.Numerics.INumber<T>;
    IRequestData AddStringList(string paramName, List<string> child);

    /// <summary>Shares the child's map: later changes to it show.</summary>
    IRequestData AddObject(string paramName, IDataContainer child);
    IRequestData AddObjectList(string paramName, List<IDataContainer> child);

    long? GetLong(string name);
    long? GetNumber(string name);
    double? GetDouble(string name);
    float? GetFloat(string name);
    DateTime? GetDate(string name);
    List<int>? GetIntList(string name);
    List<long>? GetLongList(string name);
    List<float>? GetFloatList(string name);
    List<double>? GetDoubleList(string name);
    List<bool>? GetBooleanList(string name);
    List<object?>? GetObjectList(string name);
    IDataContainer? GetObject(string name);
}

public class GSRequestData : GSData, IRequestData
{
    public GSRequestData() { }

    public GSRequestData(IDictionary<string, object?> data)
        : base(data) { }

    /// <summary>
    /// Shares the wrapper's map, so what is added here shows there too.
    /// </summary>
    public GSRequestData(GSData wrapper)
        : base(wrapper) { }

    /// <summary>Empty when the text is no JSON object.</summary>
    public GSRequestData(string? jsonString)
    {
        // The parsed map has no other owner, so it is taken over without a copy. Its nested maps
        // stay raw maps, where the constructor from a map would turn them into GSData.
        if (GSJson.From(jsonString) is IDictionary<string, object?> map)
            BaseData = map;
    }

    public void Add(string paramName, object? value) => BaseData[paramName] = value;

    public IRequestData AddString(string paramName, string? value) => With(paramName, value);

    /// <summary>
    /// Stores whatever the text holds, which may also be a list, a number or null. A text that
    /// fails to parse throws before anything is added.
    /// </summary>
    public IRequestData AddJSONStringAsObject(string paramName, string? jsonString) =>
        With(paramName, GSJson.From(jsonString));

    /// <summary>
    /// A date of unspecified Kind counts as local time in the conversion. Seconds are cut off, not
    /// rounded.
    /// </summary>
    public IRequestData AddDate(string paramName, DateTime date) =>
        With(paramName, date.ToUniversalTime().ToString(DatePattern, CultureInfo.InvariantCulture));

    public IRequestData AddBoolean(string paramName, bool value) => With(paramName, value);

    /// <summary>
    /// The number keeps its type: one added as a long gives null from GetInt, while GetLong and
    /// GetNumber find it.
    /// </summary>
    public IRequestData AddNumber<T>(string paramName, T value)
        where T : System.Numerics.INumber<T> => With(paramName, value);

    public IRequestData AddNumberList<T>(string paramName, List<T> child)
        where T : System.Numerics.INumber<T> => With(paramName, child);

    public IRequestData AddStringList(string paramName, List<string> child) => With(paramName, child);

    public IRequestData AddObject(string paramName, IDataContainer child) => With(paramName, child.BaseData);

    public IRequestData AddObjectList(string paramName, List<IDataContainer> child) => With(paramName, child);

    GSRequestData With(string paramName, object? value)
    {
        Add(paramName, value);
        return this;
    }
}
