namespace Wrenfield.Dunmarrow.DMShared;

public interface IQuadTree<T> : IQuadTreeReadOnly<T>
{
    /// <summary>Puts an item in, or moves one that is already there.</summary>
    void Insert(T item, Bounds bounds);

    void Remove(T item);
    void Clear();
}

/// <summary>
/// An index for items of very different sizes: each lies in the smallest quarter that holds it. Unlike
/// <see cref="QuadGrid{T}"/> it gives only items whose box touches the query, and ignores those that aren't inside it.
/// </summary>
public sealed class QuadTree<T>(Bounds bounds, float smallestAreaSize) : IQuadTree<T>
    where T : notnull
{
    static readonly Vector2[] Quarters = [new(-1, -1), new(1, 1), new(1, -1), new(-1, 1)];

    readonly Dictionary<T, Node> holders = [];
    Node root = new(bounds);

    public int NodeCount => AllBounds().Count * Quarters.Length;

    public void Insert(T item, Bounds bounds)
    {
        Remove(item);
        if (!root.Bounds.Contains(bounds))
            return;

        var node = root;
        while (Array.Find(Split(node), child => child.Bounds.Contains(bounds)) is { } smaller)
            node = smaller;
        node.Contents.Add((item, bounds));
        holders[item] = node;
    }

    public void Remove(T item)
    {
        if (holders.Remove(item, out var node))
            node.Contents.RemoveAll(held => EqualityComparer<T>.Default.Equals(held.Item, item));
    }

    public void Clear()
    {
        holders.Clear();
        root = new(root.Bounds);
    }

    public void Query(ICollection<T> buffer, Bounds bounds) => Find(root, bounds, null, buffer);

    public void Query(ICollection<T> buffer, Bounds bounds, Func<T, bool> filter) => Find(root, bounds, filter, buffer);

    public bool Exists(Bounds bounds, Func<T, bool> filter) => Find(root, bounds, filter, null);

    /// <summary>The boxes of the nodes that are split, children first.</summary>
    public List<Bounds> AllBounds() => [.. SplitBoxes(root)];

    static IEnumerable<Bounds> SplitBoxes(Node node) =>
        node.Children.Length == 0 ? [] : node.Children.SelectMany(SplitBoxes).Append(node.Bounds);

    /// <summary>Adds what it finds to the buffer. Without a buffer, it only tells whether there is anything.</summary>
    static bool Find(Node node, Bounds area, Func<T, bool>? filter, ICollection<T>? buffer)
    {
        foreach (var (item, box) in node.Contents)
        {
            if (!box.IntersectsWith(area) || filter?.Invoke(item) == false)
                continue;
            if (buffer is null)
                return true;
            buffer.Add(item);
        }

        foreach (var child in node.Children)
        {
            if (child.Bounds.IntersectsWith(area) && Find(child, area, filter, buffer))
                return true;
        }
        return false;
    }

    Node[] Split(Node node)
    {
        if (node.Children.Length == 0 && node.Bounds.Width * node.Bounds.Height > smallestAreaSize)
        {
            var (centre, half) = (node.Bounds.center, node.Bounds.extends * 0.5f);
            node.Children = Array.ConvertAll(Quarters, quarter => new Node(new(centre + quarter * half, half)));
        }
        return node.Children;
    }

    sealed class Node(Bounds bounds)
    {
        public Bounds Bounds => bounds;
        public List<(T Item, Bounds Box)> Contents { get; } = [];
        public Node[] Children { get; set; } = [];
    }
}
