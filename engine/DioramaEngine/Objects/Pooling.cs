namespace DioramaEngine;

/// <summary>A behaviour that wants to know when a pool hands its object out.</summary>
public interface ISpawned
{
    void OnSpawned();
}

/// <summary>A behaviour that wants to know when its object goes back into a pool.</summary>
public interface IDespawned
{
    void OnDespawned();
}
