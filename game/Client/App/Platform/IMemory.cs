namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Gives memory back on a device that is short of it. A desktop has no such service.</summary>
public interface IMemory
{
    void ClearUnusedMemory();
    void ClearUnusedAssets();
}
