using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    """
        UpdateQuestsOverviewSystem
        RemoveQuestSystem
        """
)]
public sealed partial class QuestsFeature : Feature;

[Children(
    """
        UpdateTotalStoryStarCountSystem
        """
)]
public sealed partial class StoryFeature : Feature;
