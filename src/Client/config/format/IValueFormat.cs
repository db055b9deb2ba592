namespace Orv;

/// <summary>Encoding of one column type in a row.</summary>
internal interface IValueFormat<T>
{
    /// <summary>Reads the value after the field key. For a list, adds the elements to the existing ones.</summary>
    static abstract T Read(ref WireReader reader, WireKey key, T existingValue);

    /// <summary>Writes the field. Omits default values.</summary>
    static abstract void Write(WireWriter writer, int tag, T value);
}
