namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The one source of chance. Each call takes the next number, so the order of calls is part of the rules.</summary>
public interface IRandomNumberService
{
    /// <summary>Draws a number from min up to, but not including, max.</summary>
    int GetRandomInteger(int min, int max);

    int GetRandomInteger();
    float GetRandomBetweenZeroAndOne();
    double GetRandomDouble(float min, float max);
    double GetRandomDouble();
}
