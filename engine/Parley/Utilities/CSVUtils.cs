/*
 * Splits one CSV line in a single pass, with a flag that tells whether a comma ends the field or
 * belongs to it.
 */
using System.Text;

namespace Parley;

public static class CSVUtils
{
    /// <summary>The fields of one line. A quoted one may hold commas, and two quotes in it stand for one.</summary>
    public static List<string> SplitRow(string? row)
    {
        var fields = new List<string>();
        if (string.IsNullOrEmpty(row))
            return fields;

        var field = new StringBuilder();
        var isQuoted = false;
        for (var i = 0; i < row.Length; i++)
        {
            if (row[i] == '"')
            {
                var start = i;
                while (i + 1 < row.Length && row[i + 1] == '"')
                    i++;
                var quotes = i - start + 1;
                // Each pair in a run gives one quote, and an odd one left over opens or closes the
                // quoting: "a""b" has runs of 1, 2 and 1 and gives a"b.
                field.Append('"', quotes / 2);
                isQuoted ^= quotes % 2 == 1;
            }
            else if (row[i] == ',' && !isQuoted)
            {
                fields.Add(field.ToString());
                field.Clear();
            }
            else
            {
                field.Append(row[i]);
            }
        }
        // No comma follows the last field, so it is added here; "a," gives "a" and an empty field.
        fields.Add(field.ToString());
        return fields;
    }
}
