namespace DioramaEngine;

/// <summary>A texture to draw into, lent from a pool. Its content is whatever its last user left.</summary>
public sealed class RenderTarget : Texture
{
    const int KeptTargets = 4;

    readonly List<RenderTarget> free;

    RenderTarget(int width, int height, List<RenderTarget> free)
        : base(width, height) => this.free = free;

    public static RenderTarget Get(int width, int height)
    {
        var free = EngineHost.Current.Service<Pool>().Free;
        for (var i = free.Count - 1; i >= 0; i--)
        {
            if (free[i] is var target && target.Width == width && target.Height == height)
            {
                free.RemoveAt(i);
                return target;
            }
        }
        return new(width, height, free);
    }

    /// <summary>Swaps <paramref name="target"/> for one of that size, unless it has it.</summary>
    public static RenderTarget Fit(ref RenderTarget? target, float width, float height)
    {
        var (columns, rows) = (Math.Max(1, (int)width), Math.Max(1, (int)height));
        if (target?.Width == columns && target.Height == rows)
            return target;

        target?.Release();
        return target = Get(columns, rows);
    }

    /// <summary>Gives it back to the pool.</summary>
    public override void Release()
    {
        if (free.Contains(this))
            return;

        free.Add(this);
        if (free.Count <= KeptTargets)
            return;
        free[0].ReleaseMemory();
        free.RemoveAt(0);
    }

    private protected override void TearDown()
    {
        free.Remove(this);
        ReleaseMemory();
        IsDestroyed = true;
    }

    void ReleaseMemory() => base.Release();

    sealed class Pool
    {
        public List<RenderTarget> Free { get; } = [];
    }
}
