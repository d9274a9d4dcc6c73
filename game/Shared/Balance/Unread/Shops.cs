/*
 * Holds shop data in three groups: an entry of the build menu, virtual goods with their scores,
 * and spender brackets. Scores appear in two forms, as pairs of product id and score in one list,
 * and beside a complete good in its setup document.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public partial class BuildMenuItemBalanceValues
{
    public TemplateId templateId;
}

public partial class GameSparksVirtualGoodConfig
{
    public string name;
    public string description;
    public string shortCode;
    public string googlePlayProductId;
    public string iosAppStoreProductId;
}

public partial class VirtualGoodScoreBalanceValues
{
    public string productId;
    public float score;
}

public partial class VirtualGoodScoresBalanceValues
{
    public VirtualGoodScoreBalanceValues[] scores;
}

public partial class VirtualGoodsScoresData : VersionedData<VirtualGoodScoresBalanceValues>;

public partial class VirtualGoodsSetupBalanceData : VersionedData<VirtualGoodsSetupBalanceValues>;

public partial class VirtualGoodsSetupBalanceValues
{
    /// <summary>
    /// The good itself is embedded here, not referred to by a template id as the spender brackets
    /// are.
    /// </summary>
    public VirtualGoodBalanceValues virtualGoodBalanceValues;
    public int score;
    public GameSparksVirtualGoodConfig gameSparksConfig;
}

public partial class SpenderBracketConfig
{
    public TemplateId templateId;
    public int score;
}

public partial class SpenderBracketsSetupBalanceData : VersionedData<SpenderBracketsSetupBalanceValues>;

public partial class SpenderBracketsSetupBalanceValues
{
    public int decayTimeSeconds;
    public SpenderBracketConfig[] spenderBrackets;
}
