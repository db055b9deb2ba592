namespace FleetEngine;

/// <summary>
/// Reads plain data from JSON, by the same rules as for component members in templates. Thread-safe, because it creates
/// no scene objects.
/// </summary>
internal static class JsonDataReader
{
    /// <param name="json">JSON object with the type's members.</param>
    /// <param name="file">
    /// Source file, used to find the assets that the JSON refers to. If null, the JSON may not refer to assets.
    /// </param>
    /// <exception cref="TemplateException">The JSON doesn't match the type.</exception>
    public static T Read<T>(byte[] json, AssetFile? file = null)
        where T : notnull => Read<T>(new TemplateDocument(json), file);

    /// <inheritdoc cref="Read{T}(byte[], AssetFile)"/>
    public static T Read<T>(TemplateDocument document, AssetFile? file)
        where T : notnull
    {
        var value = default(T);
        var members = new MemberReader(file, document, new TemplateTree(isScene: false));
        document.ReadElement(document.Root, () => value = (T?)members.ReadValue(document.Root, typeof(T), owner: null));
        return document.Errors.Count == 0 ? value! : throw new TemplateException(document.Errors);
    }
}
