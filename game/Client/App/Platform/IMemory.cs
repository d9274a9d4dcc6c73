namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Gives memory back on a device that is short of it.</summary>
public interface IMemory
{
    void ClearUnusedMemory();
    void ClearUnusedAssets();
}
