namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The way a list runs: from the left or the top, or from the other end if it is inverted.</summary>
readonly record struct ScrollSnapAxis(bool IsVertical, bool Invert)
{
    int Index => IsVertical ? 1 : 0;

    // 1 if positions grow to the right or upwards, -1 if they grow to the left or downwards.
    public int Way => IsVertical == Invert ? 1 : -1;

    public float Of(System.Numerics.Vector2 vector) => vector[Index];

    public System.Numerics.Vector2 With(System.Numerics.Vector2 vector, float value)
    {
        vector[Index] = value;
        return vector;
    }

    public System.Numerics.Vector2 Along(float distance) =>
        IsVertical ? new(0, Way * distance) : new(Way * distance, 0);

    public float DistanceOf(System.Numerics.Vector2 vector) => Way * vector[Index];

    public float LengthOf(RectTransform rect) => rect.Rect.Size[Index];

    public void SetLength(RectTransform rect, float length)
    {
        if (IsVertical)
            rect.Height = length;
        else
            rect.Width = length;
    }

    /// <summary>
    /// Anchors an element at the start of the list. Across the list it fills the room, unless it has a length of its
    /// own there.
    /// </summary>
    public void Adopt(RectTransform rect)
    {
        if (!rect.IgnoresLayout || rect.Pivot[Index] != (Way > 0 ? 0 : 1))
            rect.SetAnchor(StartAnchor(stretched: (IsVertical ? rect.Width : rect.Height).Kind != LengthKind.Fixed));
    }

    public Anchor StartAnchor(bool stretched) =>
        (IsVertical, Invert) switch
        {
            (false, false) => stretched ? Anchor.LeftStretch : Anchor.Left,
            (false, true) => stretched ? Anchor.RightStretch : Anchor.Right,
            (true, false) => stretched ? Anchor.TopStretch : Anchor.Top,
            (true, true) => stretched ? Anchor.BottomStretch : Anchor.Bottom,
        };
}
