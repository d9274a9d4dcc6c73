/*
 * Checks how rows that lack their content turn into an update request on their list. Show adds
 * rows that ask to be filled, and Answer plays the reply to a request. Both end with one frame, in
 * which the next request can form.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>Long lists get their rows in pages of ten.</summary>
public sealed class PagingTests : IDisposable
{
    readonly TestClient client = TestClient.Start();
    readonly UIEntity list;

    /// <summary>
    /// The client is a field with an initialiser, so it is already running when the list is created
    /// here.
    /// </summary>
    public PagingTests() => list = client.UI.CreateEntity();

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData(3, 0)]
    [InlineData(40, 35)]
    public void APageBeginsALittleBeforeTheRowThatIsMissing(int row, int offset)
    {
        Show(row, row + 1);

        // The page starts five rows early, so 40 gives 35. Row 3 would give -2 and is held at 0.
        Assert.Equal((offset, 10), (list.UpdateRequest.Offset, list.UpdateRequest.Limit));
    }

    [Fact]
    public void RowsThatCameIntoViewMeanwhileAreAskedForAfterwards()
    {
        Show(40);
        // A request is still open, so row 60 has to wait and the offset stays at 35.
        Show(60);
        Assert.Equal(35, list.UpdateRequest.Offset);

        Answer(40, total: 70);
        Assert.Equal(60, list.UpdateRequest.Offset);

        // The list has become shorter, so the row is on its way out.
        Answer(total: 50);
        Assert.False(list.HasUpdateRequest);
    }

    void Show(params int[] rows)
    {
        foreach (var index in rows)
        {
            var row = client.UI.CreateEntity();
            row.AddPartOfFixedCountScrollSnap(list.id);
            row.AddIndex(index);
            row.IsRequested = true;
        }
        client.Run();
    }

    void Answer(int? filled = null, int total = 0)
    {
        // A reference marks the row as filled. Without an index no row is filled and only the
        // total changes.
        if (filled is { } index)
            client.UI.TryGetEntityWithFixedCountScrollSnapIndex(list.id, index)!.AddReference(new(1));
        list.ReplaceTotalCount(total);
        // Removing the request is what makes room for the next one, so it has to come before the
        // frame.
        list.RemoveUpdateRequest();
        client.Run();
    }
}
