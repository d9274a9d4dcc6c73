namespace Wrenfield.Dunmarrow.DMShared;

public partial class ColorsBalanceData : VersionedData<ColorsBalanceValues>;

public partial class ColorsBalanceValues;

public partial class EmojiBalanceData : VersionedData<EmojiBalanceValues>;

public partial class EmojiBalanceValues
{
    /// <summary>Whether the list of emojis leaves it out.</summary>
    public bool hidden;
}

public partial class IconsBalanceData : VersionedData<IconsBalanceValues>;

public partial class IconsBalanceValues;

public partial class PatternsBalanceData : VersionedData<PatternsBalanceValues>;

public partial class PatternsBalanceValues;

public partial class PlayerPortraitBalanceData : VersionedData<PlayerPortraitBalanceValues>;

public partial class PlayerPortraitBalanceValues
{
    /// <summary>Whether the list of portraits leaves it out.</summary>
    public bool hidden;

    /// <summary>The key of a text that says how to get it.</summary>
    public string hint;

    /// <summary>The colour of its frame.</summary>
    public RarityType rarity;
}
