namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Keeps the icons of jobs that end at nearly the same time side by side, each as close to its time as it goes.</summary>
public sealed class TimeBarIconSpread : DioramaBehaviour
{
    const float Spacing = 46;

    readonly List<TimeBarIconPlace> icons = [];

    [SceneIgnore]
    public bool IsStale { get; set; }

    /// <summary>Moves rising numbers apart, by as little as it takes, and keeps them between 0 and the length.</summary>
    public static float[] Spread(IReadOnlyList<float> wanted, float spacing, float length)
    {
        var last = wanted.Count - 1;
        spacing = Math.Min(spacing, length / Math.Max(1, last));

        // Without the room that the icons before it take, an icon that is too close falls behind its neighbour. The two
        // then share the mean of their places, and so stand side by side around it.
        var rows = new Stack<(float Mean, int Count)>();
        for (var i = 0; i <= last; i++)
        {
            var (mean, count) = (wanted[i] - i * spacing, 1);
            while (rows.TryPeek(out var before) && before.Mean > mean)
            {
                rows.Pop();
                mean = (mean * count + before.Mean * before.Count) / (count + before.Count);
                count += before.Count;
            }
            rows.Push((mean, count));
        }
        return
        [
            .. rows.Reverse()
                .SelectMany(row => Enumerable.Repeat(row.Mean, row.Count))
                .Select((mean, i) => Math.Clamp(mean, 0, Math.Max(0, length - last * spacing)) + i * spacing),
        ];
    }

    [SceneIgnore]
    public void Add(TimeBarIconPlace icon)
    {
        icons.Add(icon);
        IsStale = true;
    }

    [SceneIgnore]
    public void Remove(TimeBarIconPlace icon)
    {
        icons.Remove(icon);
        IsStale = true;
    }

    protected override void OnLateUpdate()
    {
        if (!IsStale || Transform is not RectTransform { Rect.Width: > 0 and var length })
            return;

        IsStale = false;
        var inOrder = icons.OrderBy(icon => icon.Value).ToList();
        var places = Spread([.. inOrder.Select(icon => icon.Value * length)], Spacing, length);
        foreach (var (icon, place) in inOrder.Zip(places))
            icon.ShiftBy(place - icon.Value * length);
    }
}
