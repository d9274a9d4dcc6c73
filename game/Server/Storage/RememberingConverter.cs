using System.Linq.Expressions;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Wrenfield.Dunmarrow.GameServer;

/// <param name="Copy">The record as it was then.</param>
sealed record WrittenRecord(object Copy, byte[] Text);

/// <summary>
/// Writes a record's last text again while none of its fields has changed. A call changes one building of a hundred,
/// and writing out the others would take longer than all the rest of it.
/// </summary>
sealed class RememberingConverter<T>(JsonSerializerOptions plain) : JsonConverter<T>
    where T : class
{
    /// <summary>Records that have been removed are remembered too, until there are so many.</summary>
    const int MaxRemembered = 1000;

    static readonly Func<T, T, bool> IsUnchanged = CompileComparison();

    static readonly Func<T, object> Copy = typeof(T)
        .GetMethod(nameof(MemberwiseClone), BindingFlags.Instance | BindingFlags.NonPublic)!
        .CreateDelegate<Func<T, object>>();

    public override T? Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        JsonSerializer.Deserialize<T>(ref reader, plain);

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
    {
        var written = StoredForm.WrittenBefore;
        if (!written.TryGetValue(value, out var last) || !IsUnchanged(value, (T)last.Copy))
        {
            if (written.Count >= MaxRemembered)
                written.Clear();
            written[value] = last = new(Copy(value), JsonSerializer.SerializeToUtf8Bytes(value, plain));
        }
        writer.WriteRawValue(last.Text, skipInputValidation: true);
    }

    // Made from the fields, so that a new one can't be forgotten. The copy shares the records inside the record, whose
    // changes can't be seen. So they never count as unchanged.
    static Func<T, T, bool> CompileComparison()
    {
        var (a, b) = (Expression.Parameter(typeof(T)), Expression.Parameter(typeof(T)));
        var allEqual = typeof(T)
            .GetFields()
            .Select(field =>
                field.FieldType.IsValueType || field.FieldType == typeof(string)
                    ? Expression.Equal(Expression.Field(a, field), Expression.Field(b, field))
                    : Expression.AndAlso(IsNull(a, field), IsNull(b, field))
            )
            .Aggregate(Expression.AndAlso);
        return Expression.Lambda<Func<T, T, bool>>(allEqual, a, b).Compile();

        static Expression IsNull(Expression record, FieldInfo field) =>
            Expression.Equal(Expression.Field(record, field), Expression.Constant(null));
    }
}
