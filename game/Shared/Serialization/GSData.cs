/*
 * Holds a message as a map from names to values, read with typed getters that look a value up
 * through Find and then cast or convert it. Whether two containers share a map depends on how they
 * were made: the constructor from a map copies, the one from a GSData shares, and GetDataContainer
 * copies a raw map but hands out a stored container as it is. GSTypedResponse reads the fixed
 * names of a reply from such a container, and GSEnumerable makes records from the maps of a list.
 */
using System.Collections;
using System.Globalization;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A request, reply or pushed message before its type is known. A value of another kind than asked for is null.</summary>
public interface IDataContainer
{
    /// <summary>The map itself, not a copy.</summary>
    IDictionary<string, object?> BaseData { get; }
    string JSON { get; }
    bool ContainsKey(string key);
    string? GetString(string name);
    int? GetInt(string name);
    bool? GetBoolean(string name);
    List<string>? GetStringList(string name);
    IDataContainer? GetDataContainer(string name);
    List<IDataContainer>? GetDataContainerList(string name);
}

/// <summary>Numbers keep the width they were stored with. Those read from a text are doubles, and serve for any width.</summary>
public class GSData : IDataContainer
{
    /// <summary>
    /// Ends at the minute, and the Z is plain text to the parser: 23:59:58 is stored as 23:59Z, and
    /// a date read back has an unspecified Kind.
    /// </summary>
    protected const string DatePattern = "yyyy-MM-dd'T'HH:mm'Z'";

    public GSData() => BaseData = new OrderedDictionary<string, object?>();

    /// <summary>Copies the map and the maps inside it.</summary>
    public GSData(IDictionary<string, object?> data)
        : this()
    {
        // Nested maps become GSData at each depth, because the constructor calls itself. Lists are
        // taken over as they are, so they and the maps in them stay shared with the source.
        foreach (var (key, value) in data)
            BaseData[key] = value is IDictionary<string, object?> nested ? new GSData(nested) : value;
    }

    /// <summary>Shares the other's map.</summary>
    public GSData(GSData wrapper) => BaseData = wrapper.BaseData;

    public IDictionary<string, object?> BaseData { get; protected init; }
    public string JSON => GSJson.To(BaseData);

    public bool ContainsKey(string key) => BaseData.ContainsKey(key);

    public string? GetString(string name) => Find(name) as string;

    public bool? GetBoolean(string name) => Find(name) as bool?;

    public int? GetInt(string name) => AsInt(Find(name));

    public long? GetLong(string name) => AsLong(Find(name));

    public float? GetFloat(string name) => AsFloat(Find(name));

    /// <summary>
    /// Takes doubles only: a number added as an int gives null here, while GetNumber takes int,
    /// long, float and double alike.
    /// </summary>
    public double? GetDouble(string name) => Find(name) as double?;

    public long? GetNumber(string name) =>
        Find(name) is (int or long or float or double) and var number
            ? Convert.ToInt64(number, CultureInfo.InvariantCulture)
            : null;

    /// <summary>
    /// A text in another form throws a FormatException instead of giving null.
    /// </summary>
    public DateTime? GetDate(string name) =>
        GetString(name) is { } text ? DateTime.ParseExact(text, DatePattern, CultureInfo.InvariantCulture) : null;

    public IDataContainer? GetDataContainer(string name) => AsContainer(Find(name));

    public IDataContainer? GetObject(string name) => GetDataContainer(name);

    /// <summary>
    /// Hands out the stored list itself, so changes to it show in this container.
    /// </summary>
    public List<object?>? GetObjectList(string name) => Find(name) as List<object?>;

    public List<IDataContainer>? GetDataContainerList(string name) =>
        GetObjectList(name)?.Select(AsContainer).OfType<IDataContainer>().ToList();

    public List<string>? GetStringList(string name) => ListOf<string>(name, value => value);

    public List<bool>? GetBooleanList(string name) => ListOf<bool>(name, value => value);

    public List<int>? GetIntList(string name) => ListOf<int>(name, value => AsInt(value));

    public List<long>? GetLongList(string name) => ListOf<long>(name, value => AsLong(value));

    public List<float>? GetFloatList(string name) => ListOf<float>(name, value => AsFloat(value));

    public List<double>? GetDoubleList(string name) => ListOf<double>(name, value => value);

    object? Find(string name) => BaseData.TryGetValue(name, out var value) ? value : null;

    /// <summary>
    /// A parsed list holds objects: each is converted and those that don't fit are dropped, so 1.0,
    /// "x", 2.0 read as ints gives 1, 2. A list stored by AddNumberList is no list of objects; it
    /// is copied, but only if its element type is exactly T.
    /// </summary>
    List<T>? ListOf<T>(string name, Func<object?, object?> convert) =>
        GetObjectList(name)?.Select(convert).OfType<T>().ToList() ?? (Find(name) as List<T>)?.ToList();

    /// <summary>
    /// Convert rounds halves to the even number, so 2.5 gives 2 and 3.5 gives 4, and throws an
    /// OverflowException outside the range of int. A stored long is not narrowed and gives null.
    /// </summary>
    static int? AsInt(object? value) => value is double number ? Convert.ToInt32(number) : value as int?;

    static long? AsLong(object? value) => value is double number ? Convert.ToInt64(number) : value as long?;

    static float? AsFloat(object? value) => value is double number ? (float)number : value as float?;

    /// <summary>
    /// A raw map is copied into a new GSData, so names added to the result don't reach the parent's
    /// map.
    /// </summary>
    static IDataContainer? AsContainer(object? value) =>
        value is IDictionary<string, object?> map ? new GSData(map) : value as IDataContainer;
}

public interface ITypedResponse
{
    string JSONString { get; }
    IDictionary<string, object?> JSONData { get; }
    IDataContainer? ScriptData { get; }
    bool HasErrors { get; }
    IDataContainer? Errors { get; }
    string? RequestId { get; }
    IDataContainer BaseData { get; }
}

public class GSTypedResponse(GSData response) : ITypedResponse
{
    public string JSONString => response.JSON;
    public IDictionary<string, object?> JSONData => response.BaseData;
    public IDataContainer? ScriptData => response.GetObject("scriptData");
    /// <summary>
    /// The key alone counts: when its value is null or no map, this is true while Errors is null.
    /// </summary>
    public bool HasErrors => response.ContainsKey("error");
    public IDataContainer? Errors => response.GetObject("error");
    public string? RequestId => response.GetString("requestId");
    public IDataContainer BaseData => response;
}

/// <summary>The maps of a list, each made into a record when it is reached.</summary>
public sealed class GSEnumerable<T>(List<object?>? data, Func<GSData, T> creator) : IEnumerable<T>
{
    /// <summary>
    /// Each enumeration copies the maps and calls creator again. Elements that are no maps are
    /// skipped, and an absent list counts as empty.
    /// </summary>
    public IEnumerator<T> GetEnumerator() =>
        (data ?? []).OfType<IDictionary<string, object?>>().Select(map => creator(new(map))).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
