/*
 * Checks equality, order, text and JSON form of the generated id types, with one id over an int
 * and one over a string, where the default value holds null.
 */
using System.Text.Json;

namespace Tessel.Tests;

public sealed class TypedIdTests
{
    [Fact]
    public void AnAbsentTextEqualsAnEmptyOneButSortsFirst()
    {
        Assert.Equal(BreedId.Empty, default);
        Assert.Equal(BreedId.Empty.GetHashCode(), default(BreedId).GetHashCode());
        Assert.True(default(BreedId).CompareTo(BreedId.Empty) < 0);
        Assert.NotEqual(new BreedId("a"), new BreedId("A"));
        // Equal numbers in different id types do not make equal ids.
        Assert.False(new AnimalId(1).Equals(new FarmEntityId(1)));
        Assert.Equal("Breed # Animal #-3 FarmEntity #0", $"{default(BreedId)} {new AnimalId(-3)} {FarmEntityId.Empty}");
    }

    /// <summary>
    /// Each text is read and written again and must come back unchanged, also where ids are the
    /// keys of an object.
    /// </summary>
    [Theory]
    [InlineData(typeof(AnimalId[]), "[0,-3]")]
    [InlineData(typeof(BreedId[]), """["a","",null]""")]
    [InlineData(typeof(Dictionary<AnimalId, BreedId>), """{"3":"a","-1":"b"}""")]
    [InlineData(typeof(Dictionary<BreedId, AnimalId>), """{"json/a":1}""")]
    public void IdsAreBareValuesInJson(Type type, string json) =>
        Assert.Equal(json, JsonSerializer.Serialize(JsonSerializer.Deserialize(json, type), type));

    /// <summary>
    /// An int id takes neither null nor a key that is no number, and a string id takes no number.
    /// </summary>
    [Theory]
    [InlineData(typeof(AnimalId), "null")]
    [InlineData(typeof(BreedId), "3")]
    [InlineData(typeof(Dictionary<AnimalId, int>), """{"x":1}""")]
    public void OtherJsonIsRefused(Type type, string json) =>
        Assert.Throws<JsonException>(() => JsonSerializer.Deserialize(json, type));
}
