namespace Tessel;

/// <summary>Plain data of one entity. A component without fields is a flag.</summary>
public interface IComponent;
