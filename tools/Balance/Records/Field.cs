/*
 * Flattens a record into a list of its values, each with a path such as "a.b[2].c". AllIn starts
 * with the record's own fields; VisitFields and Visit then call each other down through maps,
 * lists and nested records. A container is listed before its contents.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Balance;

/// <summary>One value somewhere in a file. The entries of a list carry the list's <see cref="Info"/>.</summary>
sealed record Field(string File, string Path, object Owner, FieldInfo Info, object? Value)
{
    /// <summary>
    /// Shared by all threads, hence the concurrent dictionary; reflection is then rarely repeated
    /// for a type.
    /// </summary>
    static readonly ConcurrentDictionary<Type, FieldInfo[]> fieldsByType = [];

    /// <summary>The record and the field, as in <c>WaveSpawningData.wave</c>.</summary>
    public string Name => $"{Owner.GetType().Name}.{Info.Name}";

    public static FieldInfo[] Of(Type type) =>
        fieldsByType.GetOrAdd(type, type => type.GetFields(BindingFlags.Public | BindingFlags.Instance));

    /// <summary>
    /// Arrays must be ruled out by name, because an array type belongs to the assembly of its
    /// elements. A TemplateId counts as a plain value and isn't entered.
    /// </summary>
    public static bool IsRecord(Type type) =>
        type.Assembly == typeof(IdData).Assembly
        && !type.IsEnum
        && type != typeof(TemplateId)
        && !type.IsAssignableTo(typeof(IDictionary))
        && !type.IsArray;

    /// <summary>Every value of a record, at any depth.</summary>
    public static List<Field> AllIn(string file, object record)
    {
        var found = new List<Field>();
        VisitFields("", record);
        return found;

        void VisitFields(string prefix, object owner)
        {
            foreach (var info in Of(owner.GetType()))
                Visit(new(file, prefix + info.Name, owner, info, info.GetValue(owner)));
        }

        void Visit(Field field)
        {
            found.Add(field);
            if (field.Value is IDictionary map)
            {
                foreach (var key in map.Keys)
                {
                    // The key is listed as a value of its own, under the same path as its entry,
                    // so that checks see it too.
                    found.Add(field with { Path = $"{field.Path}[{key}]", Value = key });
                    Visit(field with { Path = $"{field.Path}[{key}]", Value = map[key] });
                }
            }
            else if (field.Value is IList list)
            {
                for (var i = 0; i < list.Count; i++)
                    Visit(field with { Path = $"{field.Path}[{i}]", Value = list[i] });
            }
            else if (field.Value is not null && IsRecord(field.Value.GetType()))
                VisitFields(field.Path + ".", field.Value);
        }
    }
}
