namespace Tessel;

/// <summary>
/// A group's members at one moment, in an array on loan. The end of a <c>foreach</c> or of a <c>using</c> gives the
/// array back, so a snapshot is walked once. Snapshots may nest.
/// </summary>
public readonly struct GetEntitiesResult<TEntity> : IDisposable
    where TEntity : Entity
{
    internal sealed class Lease(Stack<Lease> home)
    {
        public TEntity[] Entities = [];
        public int Loan;

        public void Return(int loan)
        {
            if (loan != Loan)
                return;

            Loan++;
            home.Push(this);
        }
    }

    readonly Lease lease;
    readonly int loan;

    internal GetEntitiesResult(EntitySet<TEntity> members, Stack<Lease> pool)
    {
        lease = pool.TryPop(out var idle) ? idle : new Lease(pool);
        loan = lease.Loan;
        count = members.Count;
        if (lease.Entities.Length < count)
            lease.Entities = new TEntity[count * 2];
        members.CopyTo(lease.Entities);
    }

    public int count { get; }

    public ReadOnlySpan<TEntity> entities =>
        loan == lease.Loan
            ? lease.Entities.AsSpan(0, count)
            : throw new TesselException("This snapshot was already walked!", "Ask the group for a new one.");

    public LimitedEnumerator<TEntity> GetEnumerator() => new(this);

    public void Dispose() => lease.Return(loan);
}

public struct LimitedEnumerator<TEntity>(GetEntitiesResult<TEntity> snapshot) : IDisposable
    where TEntity : Entity
{
    int position = -1;

    public readonly TEntity Current => snapshot.entities[position];

    public bool MoveNext() => ++position < snapshot.count;

    public readonly void Dispose() => snapshot.Dispose();
}
