namespace Parley;

/// <summary>Marks a setting whose flags an editor shows one by one.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ParleyEnumFlagMaskAttribute : Attribute;
