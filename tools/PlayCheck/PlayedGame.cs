using Wrenfield.Dunmarrow.Newcomer;

namespace Wrenfield.Dunmarrow.PlayCheck;

/// <summary>The game as players get it, with a script that can also let the guided player play.</summary>
sealed class PlayedGame : Game
{
    public override void Extend(PlayScript script)
    {
        base.Extend(script);
        FollowCommand.AddTo(script);
    }
}
