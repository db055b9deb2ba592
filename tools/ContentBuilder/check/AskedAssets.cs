namespace FleetClient.ContentBuilder;

/// <summary>
/// Finds missing templates and materials that the client's code loads by constant names. At run time only a log message
/// would report them.
/// </summary>
internal static class AskedAssets
{
    /// <param name="paths">
    /// Paths of all assets. A folder without any asset isn't checked, because tests build only a part of the content.
    /// </param>
    public static IEnumerable<string> FindMissing(IReadOnlySet<string> paths) =>
        (from method in MethodCode.FindAll(typeof(ResHelper).Assembly)
         from call in MethodCode.ReadCalls(method)
         let parameters = call.Called.GetParameters()
         let name = Array.FindIndex(parameters, static one => one.ParameterType == typeof(string))
         let kind = Array.FindIndex(parameters, static one => one.ParameterType == typeof(ResPathTypeEnum))
         where name >= 0 && kind >= 0 && call.Given.Count >= parameters.Length
         let given = call.Given.TakeLast(parameters.Length).ToList()
         where given[name] is string { Length: > 0 } && given[kind] is int
         let place = (ResPathTypeEnum)(int)given[kind]
         let text = (string)given[name]
         where text != place.ToString() // Scripts get the enum values under their own names.
         let path = ResHelper.GetResPath(place, text)
         where !paths.Contains(path) && paths.Any(other => Path.GetDirectoryName(other) == Path.GetDirectoryName(path))
         select $"{method.DeclaringType!.Name} loads '{path}', which doesn't exist").Distinct();
}
