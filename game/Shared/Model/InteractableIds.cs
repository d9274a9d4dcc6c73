namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The name under which tutorials and the pointing hand find a control. Compared by content.</summary>
public interface IInteractableUIId;

/// <summary>A control that exists once.</summary>
public record BasicInteractableUIId(string value) : IInteractableUIId, IEquatable<IInteractableUIId>
{
    public static BasicInteractableUIId Empty => new("");

    public bool Equals(IInteractableUIId? other) => Equals((object?)other);

    public override int GetHashCode() => value?.GetHashCode(StringComparison.Ordinal) ?? 0;

    public override string ToString() => $"Button #{value}";
}

/// <summary>A control that exists once for each entity it shows.</summary>
public sealed record EntityInteractableUIId<T>(string value, T entityId) : BasicInteractableUIId(value)
    where T : struct
{
    public override int GetHashCode() => unchecked(31 * base.GetHashCode() + 16337 + entityId.GetHashCode());

    public override string ToString() => $"Button #{value}{entityId}";
}

/// <summary>The counter to which collected rewards of one kind fly.</summary>
public sealed record CollectableInteractableUIId(RewardObjectType collectableRewardType) : IInteractableUIId
{
    public static CollectableInteractableUIId Empty => new(RewardObjectType.None);

    public override int GetHashCode() => (int)collectableRewardType;

    public override string ToString() => $"Button #{collectableRewardType}";
}
