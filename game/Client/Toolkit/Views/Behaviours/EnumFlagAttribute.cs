namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Marks a field whose enumeration is chosen as a set of flags.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class EnumFlagAttribute(string enumName = "") : Attribute
{
    /// <summary>What to call the field, if not by its own name.</summary>
    public string enumName { get; } = enumName;
}
