/*
 * Walks a record depth first and changes it in place. Callers must still store what Fill returns,
 * because a blank TemplateId is replaced by a new one.
 */
using System.Collections;

namespace Balance;

/// <summary>Replaces every null in a record by an empty text, list or record.</summary>
static class Blanks
{
    public static object Fill(object record)
    {
        if (record is TemplateId { value: null })
            return new TemplateId("");

        if (record is IList list)
        {
            for (var i = 0; i < list.Count; i++)
                list[i] = Fill(list[i]!);
        }
        else if (Field.IsRecord(record.GetType()))
        {
            // A null field gets its empty value first and is then filled itself, so that nested
            // records have no nulls either.
            foreach (var field in Field.Of(record.GetType()))
                field.SetValue(record, Fill(field.GetValue(record) ?? Empty(field.FieldType)));
        }
        return record;
    }

    static object Empty(Type type) =>
        type == typeof(string) ? ""
        : type.IsArray ? Array.CreateInstanceFromArrayType(type, 0)
        : Activator.CreateInstance(type)!;
}
