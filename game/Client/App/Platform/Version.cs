/*
 * Orders versions by their numeric parts, so that 1.10.0 comes after 1.9.0, which a comparison of
 * the texts would get wrong. Equality and the operators go through CompareTo, so a change to the
 * ordering there reaches them all. ToString writes three parts even if Parse was given fewer:
 * "1.2" comes back as "1.2.0".
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A version of major, minor and patch; or the wildcard "*", which equals every version.</summary>
public readonly struct Version : IComparable<Version>, IEquatable<Version>
{
    const string Wildcard = "*";

    readonly bool universal;
    readonly ushort major;
    readonly ushort minor;
    readonly ushort patch;

    public Version(ushort firstIndex, ushort secondIndex, ushort thirdIndex) =>
        (major, minor, patch) = (firstIndex, secondIndex, thirdIndex);

    public Version(bool universal) => this.universal = universal;

    public static Version Universal => new(true);

    /// <summary>Reads a version. Missing parts are 0, and those after the third are ignored.</summary>
    public static Version Parse(string value)
    {
        // Checked before the split, since ushort.Parse would throw on "*".
        if (value == Wildcard)
            return Universal;

        var pieces = value.Split('.');
        return new(Part(0), Part(1), Part(2));

        // A part that is present must be a number from 0 to 65535: "1.x" and "1..2" throw a
        // FormatException, "1.70000" an OverflowException.
        ushort Part(int index) =>
            index < pieces.Length ? ushort.Parse(pieces[index], CultureInfo.InvariantCulture) : default;
    }

    /// <summary>
    /// The first part that differs decides: 1.2.9 against 1.3.0 gives 2 - 3 = -1. The subtraction
    /// is done in int, so ushort parts can't wrap around.
    /// </summary>
    public int CompareTo(Version other) =>
        universal || other.universal ? 0
        : major != other.major ? major - other.major
        : minor != other.minor ? minor - other.minor
        : patch - other.patch;

    public bool Equals(Version other) => CompareTo(other) == 0;

    public override bool Equals(object? obj) => obj is Version other && Equals(other);

    public override int GetHashCode() => (((universal ? 397 : 0) ^ major) * 397 ^ minor) * 397 ^ patch;

    public override string ToString() => universal ? Wildcard : $"{major}.{minor}.{patch}";

    public static bool operator ==(Version a, Version b) => a.CompareTo(b) == 0;

    public static bool operator !=(Version a, Version b) => a.CompareTo(b) != 0;

    public static bool operator <(Version a, Version b) => a.CompareTo(b) < 0;

    public static bool operator >(Version a, Version b) => a.CompareTo(b) > 0;

    public static bool operator <=(Version a, Version b) => a.CompareTo(b) <= 0;

    public static bool operator >=(Version a, Version b) => a.CompareTo(b) >= 0;
}
