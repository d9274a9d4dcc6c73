using System.Linq.Expressions;
using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// Writes a record's last text again while none of its fields has changed. A call changes one building of a hundred,
/// and writing out the others would take longer than all the rest of it.
/// </summary>
sealed class RememberingConverter<T>(JsonSerializerOptions plain) : JsonConverter<T>
    where T : class
{
    static readonly Func<T, T, bool> IsUnchanged = CompileComparison();

    readonly ConditionalWeakTable<T, Written> written = [];

    public override T? Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        JsonSerializer.Deserialize<T>(ref reader, plain);

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
    {
        if (!written.TryGetValue(value, out var last) || !IsUnchanged(value, last.Copy))
        {
            var text = JsonSerializer.SerializeToUtf8Bytes(value, plain);
            written.AddOrUpdate(value, last = new(JsonSerializer.Deserialize<T>(text, plain)!, text));
        }
        writer.WriteRawValue(last.Text, skipInputValidation: true);
    }

    // Made from the fields, so that a new one can't be forgotten. A record inside the record never equals its copy.
    static Func<T, T, bool> CompileComparison()
    {
        var (a, b) = (Expression.Parameter(typeof(T)), Expression.Parameter(typeof(T)));
        var allEqual = typeof(T)
            .GetFields()
            .Select(field => Expression.Equal(Expression.Field(a, field), Expression.Field(b, field)))
            .Aggregate(Expression.AndAlso);
        return Expression.Lambda<Func<T, T, bool>>(allEqual, a, b).Compile();
    }

    sealed record Written(T Copy, byte[] Text);
}
