/*
 * Rotates vectors by angles in degrees; a single angle turns about the z axis, within the xy
 * plane.
 */
using NumericVector2 = System.Numerics.Vector2;
using NumericVector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

public static class Vector2Extension
{
    public static NumericVector2 Rotate(this NumericVector2 v, float degrees) =>
        v.Rotate(new NumericVector3(0, 0, degrees));

    /// <summary>
    /// The vector is taken to lie at z 0, and the z of the result is dropped. A turn about x or y
    /// thus shortens it: (0, 1) turned 60 degrees about x keeps a y of 0.5.
    /// </summary>
    public static NumericVector2 Rotate(this NumericVector2 v, NumericVector3 rotationDegree) =>
        NumericVector2.Transform(v, Rotations.FromEuler(rotationDegree));
}

public static class Vector3Extension
{
    public static NumericVector3 Rotate(this NumericVector3 v, float degrees) =>
        v.Rotate(new NumericVector3(0, 0, degrees));

    public static NumericVector3 Rotate(this NumericVector3 v, NumericVector3 rotationDegree) =>
        NumericVector3.Transform(v, Rotations.FromEuler(rotationDegree));
}
