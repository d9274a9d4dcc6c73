/*
 * Checks the played days against two limits, how long one quest stays the day's goal and how often
 * a quest type repeats in the story, and returns the breaches with a note for each day that has a
 * quest.
 */
namespace Balance;

/// <summary>On each morning the story asks for something that the player can reach within a few days.</summary>
static class Goals
{
    const int LongestQuest = 5;
    const int MostOfAType = 2;

    public static Verdict Judge(BalanceTree tree, IReadOnlyList<PlayedDay> days)
    {
        var broken = new List<string>();
        foreach (var quest in days.GroupBy(day => day.Quest))
        {
            // Days are shown from 1. A quest held from day 3 to day 8 breaks the limit, as 8 - 3 =
            // 5; one held to day 7 does not.
            var (first, last) = (quest.First().Number + 1, quest.Last().Number + 1);
            if (string.IsNullOrEmpty(quest.Key.value))
                broken.Add($"the story asks for nothing from day {first} on");
            else if (last - first >= LongestQuest)
                broken.Add($"{Id.Item(quest.Key)} takes from day {first} to day {last}");
        }

        var story = StoryProgress.QuestsOf(tree).ConvertAll(quest => tree.Provider.GetQuest(quest).type);
        // Each step compares three neighbours, so four equal types in a row are reported twice.
        for (var i = MostOfAType; i < story.Count; i++)
        {
            if (story[(i - MostOfAType)..(i + 1)].Distinct().Count() == 1)
                broken.Add($"{story[i]} comes more than {MostOfAType} times in a row, at place {i + 1}");
        }
        var notes = days.Where(day => !string.IsNullOrEmpty(day.Quest.value))
            .Select(day => (day.Number, Quest: Id.Item(day.Quest)))
            .Select(day => $"{day.Number + 1, 3}  {day.Quest}");
        return new("Goals", [.. notes], broken);
    }
}
