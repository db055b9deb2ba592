using System.Numerics;
using System.Text.Json;

namespace FleetEngine;

/// <summary>Reads simple values from JSON: numbers, strings, vectors, colours, curves.</summary>
internal static class TemplateValues
{
    private static readonly Dictionary<Type, Func<JsonElement, object>> readers = new()
    {
        [typeof(string)] = static value => value.GetString()!,
        [typeof(bool)] = static value => value.GetBoolean(),
        [typeof(byte)] = static value => value.GetByte(),
        [typeof(int)] = static value => value.GetInt32(),
        [typeof(uint)] = static value => value.GetUInt32(),
        [typeof(long)] = static value => value.GetInt64(),
        [typeof(float)] = static value => value.GetSingle(),
        [typeof(double)] = static value => value.GetDouble(),
        [typeof(Vector2)] = static value => new Vector2(ReadFloats(value, 2)),
        [typeof(Vector3)] = static value => ReadVector(value),
        [typeof(Vector4)] = static value => new Vector4(ReadFloats(value, 4)),
        [typeof(Quaternion)] = static value => ReadRotation(value),
        [typeof(Rect)] = static value => ReadRect(value),
        [typeof(Color)] = static value => ReadColor(value),
        [typeof(Color32)] = static value => (Color32)ReadColor(value),
        [typeof(Curve)] = static value => ReadCurve(value),
        [typeof(Gradient)] = static value => ReadGradient(value),
        [typeof(ValueRange)] = static value => ReadRange(value),
        [typeof(JsonElement)] = static value => value,
    };

    /// <summary>Reads a value of a simple type. Returns false for all other types.</summary>
    /// <exception cref="FormatException">The JSON doesn't match the type.</exception>
    public static bool TryRead(JsonElement value, Type type, out object? result)
    {
        result = null;
        if (type.IsEnum)
        {
            result = value.ValueKind == JsonValueKind.Number
                ? Enum.ToObject(type, value.GetInt32())
                : Enum.TryParse(type, value.GetString(), out var enumValue) ? enumValue
                : throw new FormatException($"expected one of {string.Join(", ", Enum.GetNames(type))}");
            return true;
        }

        if (!readers.TryGetValue(type, out var reader))
        {
            return false;
        }

        try
        {
            result = reader(value);
            return true;
        }
        catch (Exception error) when (error is InvalidOperationException
            || error is FormatException && type.IsPrimitive)
        {
            throw new FormatException(
                type == typeof(bool) ? "expected true or false"
                : type == typeof(string) ? "expected a string"
                : type == typeof(float) || type == typeof(double) ? "expected a number"
                : type.IsPrimitive ? $"expected an integer in the range of {type.Name}"
                : $"expected {type.Name}");
        }
    }

    /// <summary>Reads a layer mask: a number with one bit per layer, or layer names separated by commas.</summary>
    public static int ReadLayerMask(JsonElement value)
    {
        if (value.ValueKind == JsonValueKind.Number)
        {
            return value.GetInt32();
        }

        var mask = 0;
        foreach (var name in value.GetString()!.Split(',', StringSplitOptions.TrimEntries))
        {
            mask |= 1 << ReadLayer(name);
        }

        return mask;
    }

    /// <summary>Converts a layer's name to its index.</summary>
    public static int ReadLayer(string name) =>
        Layers.Find(name) is >= 0 and var layer ? layer : throw new FormatException($"unknown layer '{name}'");

    /// <summary>Reads a vector: three numbers, or one for all three axes.</summary>
    public static Vector3 ReadVector(JsonElement value) =>
        value.ValueKind == JsonValueKind.Number ? new Vector3(value.GetSingle()) : new Vector3(ReadFloats(value, 3));

    /// <summary>Reads a rotation: three Euler angles in degrees, or the four components of a quaternion.</summary>
    public static Quaternion ReadRotation(JsonElement value) =>
        value.GetArrayLength() == 4 ? new Vector4(ReadFloats(value, 4)).AsQuaternion() : Maths.Euler(ReadVector(value));

    private static Rect ReadRect(JsonElement value)
    {
        var numbers = ReadFloats(value, 4);
        return new Rect(numbers[0], numbers[1], numbers[2], numbers[3]);
    }

    /// <summary>
    /// Reads a colour: "#RRGGBB", "#RRGGBBAA", or three or four numbers for colours brighter than white (HDR).
    /// </summary>
    public static Color ReadColor(JsonElement value)
    {
        if (value.ValueKind == JsonValueKind.String)
        {
            return FleetEngine.Color.TryParse(value.GetString(), out var color)
                ? color
                : throw new FormatException("expected a colour");
        }

        return (Color)(value.GetArrayLength() == 3 ? new Vector4(ReadVector(value), 1f) : new Vector4(ReadFloats(value, 4)));
    }

    /// <summary>
    /// Reads a curve: an array of keys. Each is [time, value] for linear interpolation, [time, value, slope], or [time,
    /// value, slope before, slope after].
    /// </summary>
    private static Curve ReadCurve(JsonElement value)
    {
        var keys = value.EnumerateArray().Select(static key => ReadFloats(key, key.GetArrayLength())).ToArray();
        return new Curve([.. keys.Select((key, i) => key.Length switch
        {
            2 => new CurveKey(key[0], key[1], GetSlope(i - 1), GetSlope(i)),
            3 => new CurveKey(key[0], key[1], key[2], key[2]),
            4 => new CurveKey(key[0], key[1], key[2], key[3]),
            _ => throw new FormatException("a curve key must have two to four numbers"),
        })]);

        float GetSlope(int keyIndex) => keyIndex < 0 || keyIndex + 1 >= keys.Length || keys[keyIndex + 1][0] == keys[keyIndex][0]
            ? 0f
            : (keys[keyIndex + 1][1] - keys[keyIndex][1]) / (keys[keyIndex + 1][0] - keys[keyIndex][0]);
    }

    /// <summary>
    /// Reads a particle setting: a constant, [min, max] for a random value, the keys of a curve, or the two curves
    /// "Low" and "High" as limits of a random value.
    /// </summary>
    private static ValueRange ReadRange(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Number => new ValueRange(value.GetSingle()),
        JsonValueKind.Object => new ValueRange(ReadCurve(value.GetProperty("Low")), ReadCurve(value.GetProperty("High"))),
        _ when value.EnumerateArray().FirstOrDefault().ValueKind == JsonValueKind.Array => new ValueRange(ReadCurve(value)),
        _ => new ValueRange(ReadFloats(value, 2)[0], ReadFloats(value, 2)[1]),
    };

    /// <summary>Reads a gradient: an array of [time, colour], with times from 0 to 1.</summary>
    private static Gradient ReadGradient(JsonElement value)
    {
        var keys = value.EnumerateArray()
            .Select(static key => (Time: key[0].GetSingle(), Color: ReadColor(key[1]))).ToArray();
        return new Gradient(keys, [.. keys.Select(static key => (key.Time, key.Color.A))]);
    }

    public static float[] ReadFloats(JsonElement value, int count) =>
        value.GetArrayLength() == count
            ? [.. value.EnumerateArray().Select(static number => number.GetSingle())]
            : throw new FormatException($"expected {count} numbers");
}
