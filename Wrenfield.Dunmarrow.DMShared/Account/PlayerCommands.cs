using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        PlayerLevelUpSystem
        """
)]
public sealed partial class PlayerLevelFeature : Feature;

[Children(
    """
        UnlockPlayerPortraitOnUnlockPlayerPortraitCommandSystem
        SetPlayerPortraitOnSetPlayerPortraitCommandSystem
        """
)]
public sealed partial class PlayerPortraitCommandFeature : Feature;

[Children(
    """
        UnlockEmojiCommandSystem
        """
)]
public sealed partial class EmojisFeature : Feature;

[Children(
    """
        ChangePlayerDisplayNameSystem
        """
)]
public sealed partial class ChangePlayerDisplayNameFeature : Feature;

[Children(
    """
        GrantNewPlayerShieldSystem
        TryJoinCompetitiveSeasonSystem
        """
)]
public sealed partial class ClaimPlayerDisplayNameCommandFeature : Feature;
