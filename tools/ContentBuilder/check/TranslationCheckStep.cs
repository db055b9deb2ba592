using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;
using FleetClient.LocalServer;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Finds Chinese messages in the code of client and server that have no English translation in the table of sentences.
/// English players would see them in Chinese.
/// </summary>
public sealed class TranslationCheckStep : IBuildStep
{
    /// <summary>Classes that write to the log. Their texts need no translation.</summary>
    private static readonly string[] logClasses = ["EngineLog", "Logger", "Log", "Console"];

    /// <summary>Classes for developers, whose texts no player sees.</summary>
    private static readonly string[] developerClasses =
    [
        nameof(Logger), "InitializeVersions", "LSMDamageComp", "SPTestInfoComp", "QuorvexSdkDefault", "LocalTextConfig",
        "ShortCutManager", "BaseExcelHandler", "KcpTest", "MapCameraManager`1",
    ];

    public string Name => "sentences";

    public IEnumerable<BuildUnit> FindUnits(ContentFolders folders)
    {
        var table = Path.Combine(folders.Sources, ContentFolders.Package, $"{Sentences.Path}.json");
        if (!File.Exists(table))
        {
            yield break;
        }

        Assembly[] assemblies = [typeof(Sentences).Assembly, typeof(LocalServers).Assembly];
        yield return new BuildUnit("all", [table, .. assemblies.Select(static assembly => assembly.Location)], result =>
        {
            var translations = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(table))!.Keys;
            foreach (var (sentence, className) in assemblies.SelectMany(FindChineseTexts).DistinctBy(static item => item.Sentence)
                .Where(item => !translations.Any(key => key.Contains(item.Sentence))))
            {
                result.AddNote($"{table} has no English translation of '{sentence}', used in {className}");
            }
        });
    }

    /// <summary>Chinese string constants that players may see, each with the class that contains it.</summary>
    internal static IEnumerable<(string Sentence, string Speaker)> FindChineseTexts(Assembly assembly)
    {
        foreach (var method in MethodCodeReader.FindAll(assembly).Where(static method => !IsForDevelopers(method.DeclaringType!)))
        {
            List<string> pendingTexts = [];
            foreach (var instruction in MethodCodeReader.Read(method))
            {
                if (instruction is string text && text.Any(Sentences.IsChinese))
                {
                    pendingTexts.Add(text);
                }
                else if (instruction is MethodBase calledMethod && pendingTexts.Count > 0 && UsesText(calledMethod))
                {
                    foreach (var sentence in NeedsNoTranslation(calledMethod) ? [] : pendingTexts)
                    {
                        yield return (sentence, method.DeclaringType!.Name);
                    }

                    pendingTexts.Clear();
                }
            }

            foreach (var sentence in pendingTexts)
            {
                yield return (sentence, method.DeclaringType!.Name);
            }
        }
    }

    /// <summary>True if the method uses the text. False if it only builds another string from it.</summary>
    private static bool UsesText(MethodBase method) =>
        method.DeclaringType != typeof(DefaultInterpolatedStringHandler)
        && ((method as MethodInfo)?.ReturnType != typeof(string) || IsBilingual(method))
        && method.GetParameters().Any(
            static parameter => parameter.ParameterType == typeof(string) || parameter.ParameterType == typeof(object));

    private static bool IsBilingual(MethodBase method) => method.Name == nameof(PlayerLanguage.CombineLanguages);

    private static bool NeedsNoTranslation(MethodBase method) =>
        IsBilingual(method) || logClasses.Contains(method.DeclaringType!.Name)
        || (method.DeclaringType.IsAssignableTo(typeof(Exception)) && method.DeclaringType != typeof(RequestRejectedException));

    private static bool IsForDevelopers(Type type) => type.Namespace is "XPlay.EditorAction" or "Orv"
        || developerClasses.Contains(type.Name) || type.Name.Contains("RegexGenerator");
}
