using System.Globalization;

namespace Wrenfield.Dunmarrow.Newcomer;

/// <summary>Teaches scripts the command <c>follow</c>, by which the guided player plays a part of them.</summary>
public static class FollowCommand
{
    public static void AddTo(PlayScript script)
    {
        // He remembers what has led nowhere, so the same one plays the whole script.
        GuidedPlayer? player = null;
        script.Commands["follow"] = words =>
            Follow(player ??= new(script, DioramaContexts.SharedInstance, new()), words);
    }

    static void Follow(GuidedPlayer player, string[] words)
    {
        switch (words)
        {
            case ["night"] or ["night", "shots"]:
                player.FollowNight(withPictures: words.Length > 1);
                break;
            case ["step"]:
                player.TryFollow();
                break;
            case ["until", "day", var day]:
                player.UntilDay(int.Parse(day, CultureInfo.InvariantCulture));
                break;
            case ["until", var quest]:
                player.Until(quest);
                break;
            default:
                throw new ScriptException(
                    "It must read: follow night, follow night shots, follow step, follow until <quest>, or follow until day <number>"
                );
        }
    }
}
