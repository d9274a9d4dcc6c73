namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// The edge of a search that spreads from a target: cells leave by their total cost, equal ones in the order they
/// came. Nearly every step costs 1, and those cells come in sorted, so only obstacles need the heap.
/// </summary>
sealed class CellFront
{
    readonly Queue<(int Index, int Total)> sorted = new(512);
    readonly PooledPriorityQueue<int> others = new(512);
    int lastTotal;

    public bool IsEmpty => sorted.Count == 0 && others.Count == 0;

    public void Enqueue(int index, int total)
    {
        if (total == lastTotal + CostField.FreeCellCost)
            sorted.Enqueue((index, total));
        else
            others.Enqueue(index, total);
    }

    public int Dequeue()
    {
        // Of two equal totals, the heap's came first.
        var firstOther = others.FirstPriority;
        if (sorted.TryPeek(out var first) && first.Total < firstOther)
        {
            lastTotal = first.Total;
            return sorted.Dequeue().Index;
        }

        lastTotal = (int)firstOther;
        return others.Dequeue();
    }

    public void Clear()
    {
        sorted.Clear();
        others.Clear();
        lastTotal = 0;
    }
}
