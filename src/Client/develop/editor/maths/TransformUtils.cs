using System.Numerics;
using FleetEngine;

namespace XPlay;

/// <summary>
/// Transformation matrices between local and parent space, from position, Euler angles in degrees and scale. Vectors are
/// multiplied from the left, so the first factor of a product is applied first.
/// </summary>
public static class TransformUtils
{
    public static Matrix4x4 GetLocal2ParentPositionMatrix(Vector3 position) => Matrix4x4.CreateTranslation(position);

    public static Matrix4x4 GetLocal2ParentRotationMatrix(Vector3 rotation) =>
        Matrix4x4.CreateFromQuaternion(Maths.Euler(rotation));

    public static Matrix4x4 GetLocal2ParentScaleMatrix(Vector3 scale) => Matrix4x4.CreateScale(scale);

    public static Matrix4x4 GetParent2LocalPositionMatrix(Vector3 position) => Matrix4x4.CreateTranslation(-position);

    public static Matrix4x4 GetParent2LocalRotationMatrix(Vector3 rotation) =>
        Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Maths.Euler(rotation)));

    /// <summary>Inverse of the scale. An axis scaled to 0 stays 0, as it can't be inverted.</summary>
    public static Matrix4x4 GetParent2LocalScaleMatrix(Vector3 scale)
    {
        return Matrix4x4.CreateScale(Invert(scale.X), Invert(scale.Y), Invert(scale.Z));

        static float Invert(float size) => size == 0f ? 0f : 1f / size;
    }

    public static Matrix4x4 GetTransformLocal2ParentMatrix(Vector3 position, Vector3 rotation, Vector3 scale) =>
        GetLocal2ParentScaleMatrix(scale) * GetLocal2ParentRotationMatrix(rotation)
        * GetLocal2ParentPositionMatrix(position);

    public static Matrix4x4 GetTransformParent2LocalMatrix(Vector3 scale, Vector3 rotation, Vector3 position) =>
        GetParent2LocalPositionMatrix(position) * GetParent2LocalRotationMatrix(rotation)
        * GetParent2LocalScaleMatrix(scale);

    public static Vector3 TransformLocalPosition2ParentSpace(this Vector3 pos, Matrix4x4 parentMatrix) =>
        Vector3.Transform(pos, parentMatrix);

    /// <summary>Transforms a point including the matrix's translation, despite the method's name.</summary>
    public static Vector3 TransformLocalRotation2ParentSpace(this Vector3 pos, Matrix4x4 parentMatrix) =>
        Vector3.Transform(pos, parentMatrix);
}
