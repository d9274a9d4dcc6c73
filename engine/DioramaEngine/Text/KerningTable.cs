/*
 * Turns the raw bytes of a font's positioning table into pair kerning. The constructor walks from
 * the features to their lookups and keeps just the offsets of the pair subtables; the bytes stay
 * as they are. Between then reads the values from those bytes on each call, through Adjustment,
 * which finds the left glyph in a coverage table and the pair by glyph or by class. Offsets in the
 * table count from the structure that holds them, so each step adds its own base. Nothing changes
 * after construction.
 */
using System.Buffers.Binary;
using System.Numerics;

namespace DioramaEngine;

/// <summary>The pair kerning of an OpenType font, read from the <c>kern</c> feature of its <c>GPOS</c> table.</summary>
sealed class KerningTable
{
    const int PairLookup = 2;
    const int ExtensionLookup = 9;
    const int AdvanceFlag = 4;

    readonly byte[] table;

    // For each lookup the places of its subtables. Lookups add up; within one, the first subtable that matches counts.
    readonly int[][] lookups = [];

    /// <summary>
    /// An empty array is valid and leaves no lookups, so Between gives 0. The length is tested
    /// first because the two header words end at byte 10.
    /// </summary>
    public KerningTable(byte[] gpos)
    {
        table = gpos;
        if (gpos.Length < 10 || Word(6) == 0 || Word(8) == 0)
            return;

        var features = Word(6);
        var lookupList = Word(8);
        // Several kern records may name the same lookup; without Distinct its adjustment would be
        // added more than once.
        lookups =
        [
            .. Entries(features, size: 6)
                .Where(record => gpos.AsSpan(record, 4).SequenceEqual("kern"u8))
                .SelectMany(record => Entries(features + Word(record + 4) + 2, size: 2).Select(Word))
                .Distinct()
                .Select(index => PairSubtables(lookupList + Word(lookupList + 2 + 2 * index))),
        ];
    }

    /// <summary>How much the advance of the left glyph changes, in the font's units.</summary>
    public int Between(int left, int right)
    {
        var sum = 0;
        foreach (var subtables in lookups)
        {
            foreach (var subtable in subtables)
            {
                // Null passes on to the next subtable, while a found 0 ends the lookup.
                if (Adjustment(subtable, left, right) is not { } found)
                    continue;

                sum += found;
                break;
            }
        }
        return sum;
    }

    int[] PairSubtables(int lookup)
    {
        var subtables = Entries(lookup + 4, size: 2).Select(entry => lookup + Word(entry));
        return Word(lookup) switch
        {
            PairLookup => [.. subtables],
            ExtensionLookup =>
            [
                .. subtables
                    .Where(at => Word(at + 2) == PairLookup)
                    .Select(at => at + BinaryPrimitives.ReadInt32BigEndian(table.AsSpan(at + 4))),
            ],
            _ => [],
        };
    }

    int? Adjustment(int subtable, int left, int right)
    {
        var covered = CoverageIndex(subtable + Word(subtable + 2), left);
        if (covered < 0)
            return null;

        var format = Word(subtable + 4);
        // Each set bit stands for one two-byte value. The right glyph's values are never read but
        // count towards the record size.
        var valuesSize = 2 * (Bits(format) + Bits(Word(subtable + 6)));
        int values;
        if (Word(subtable) == 1)
        {
            var pairs = subtable + Word(subtable + 10 + 2 * covered);
            // A failed search gives -1, hence 1 here, which the test below catches.
            values = Search(pairs, 2 + valuesSize, right, lastOffset: 0) + 2;
            if (values < 2)
                return null;
        }
        else
        {
            var row = ClassOf(subtable + Word(subtable + 8), left);
            var column = ClassOf(subtable + Word(subtable + 10), right);
            values = subtable + 16 + (row * Word(subtable + 14) + column) * valuesSize;
        }
        // The advance follows the values of the lower bits: format 5 has one before it, so it lies
        // 2 bytes in. The cast restores the sign, so 65486 becomes -50.
        return (format & AdvanceFlag) == 0 ? 0 : (short)Word(values + 2 * Bits(format & (AdvanceFlag - 1)));
    }

    int CoverageIndex(int coverage, int glyph)
    {
        var isList = Word(coverage) == 1;
        var at = Search(coverage + 2, isList ? 2 : 6, glyph, lastOffset: isList ? 0 : 2);
        // In a range that starts at glyph 40 with index 10, glyph 43 gets 13.
        return at < 0 ? -1
            : isList ? (at - coverage - 4) / 2
            : Word(at + 4) + glyph - Word(at);
    }

    /// <summary>
    /// A glyph that isn't listed belongs to class 0.
    /// </summary>
    int ClassOf(int classes, int glyph)
    {
        if (Word(classes) == 2)
            return Search(classes + 2, 6, glyph, lastOffset: 2) is var at and >= 0 ? Word(at + 4) : 0;

        var index = glyph - Word(classes + 2);
        return index >= 0 && index < Word(classes + 4) ? Word(classes + 6 + 2 * index) : 0;
    }

    /// <summary>The place of the record whose range of glyphs holds the glyph, in a counted, sorted array; or -1.</summary>
    int Search(int array, int size, int glyph, int lastOffset)
    {
        var (low, high) = (0, Word(array) - 1);
        while (low <= high)
        {
            var middle = (low + high) / 2;
            var at = array + 2 + middle * size;
            if (glyph < Word(at))
                high = middle - 1;
            else if (glyph > Word(at + lastOffset))
                low = middle + 1;
            else
                return at;
        }
        return -1;
    }

    IEnumerable<int> Entries(int array, int size) => Enumerable.Range(0, Word(array)).Select(i => array + 2 + i * size);

    int Word(int at) => BinaryPrimitives.ReadUInt16BigEndian(table.AsSpan(at));

    static int Bits(int flags) => BitOperations.PopCount((uint)flags);
}
