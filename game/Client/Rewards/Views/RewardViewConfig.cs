/*
 * Carries one reward to its view, along with the settings and whether to show amounts.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[SceneData]
public sealed class RewardViewConfig
{
    public RewardViewConfig() { }

    /// <summary>
    /// Leaves RewardBalanceData unset, so the caller has to add it.
    /// </summary>
    public RewardViewConfig(RewardViewConfig copyConfig, RewardViewSettings rewardViewSettings) =>
        (ShowAmount, RewardViewSettings) = (copyConfig.ShowAmount, rewardViewSettings);

    public bool ShowAmount;

    [SceneIgnore]
    public RewardBalanceData RewardBalanceData = null!;

    [SceneIgnore]
    public RewardViewSettings? RewardViewSettings;
}
