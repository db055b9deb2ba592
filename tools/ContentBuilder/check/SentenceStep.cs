using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;
using FleetClient.LocalServer;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Finds Chinese messages in the code of client and server that have no English translation in the table of sentences.
/// English players would see them in Chinese.
/// </summary>
public sealed class SentenceStep : IContentStep
{
    /// <summary>Classes that write to the log. Their texts need no translation.</summary>
    private static readonly string[] logs = ["EngineLog", "Logger", "Log", "Console"];

    /// <summary>Classes for developers, whose texts no player sees.</summary>
    private static readonly string[] tools =
    [
        nameof(Logger), "InitializeVersions", "LSMDamageComp", "SPTestInfoComp", "QuorvexSdkDefault", "LocalTextConfig",
        "ShortCutManager", "BaseExcelHandler", "KcpTest", "MapCameraManager`1",
    ];

    public string Name => "sentences";

    public IEnumerable<ContentUnit> FindUnits(ContentFolders folders)
    {
        var table = Path.Combine(folders.Sources, ContentFolders.Package, $"{Sentences.Path}.json");
        if (!File.Exists(table))
        {
            yield break;
        }

        Assembly[] programs = [typeof(Sentences).Assembly, typeof(LocalServices).Assembly];
        yield return new ContentUnit("all", [table, .. programs.Select(static program => program.Location)], result =>
        {
            var known = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(table))!.Keys;
            foreach (var (sentence, speaker) in programs.SelectMany(FindSpoken).DistinctBy(static each => each.Sentence)
                .Where(each => !known.Any(key => key.Contains(each.Sentence))))
            {
                result.Note($"{table} has no English translation of '{sentence}', used in {speaker}");
            }
        });
    }

    /// <summary>Chinese string constants that players may see, each with the class that contains it.</summary>
    internal static IEnumerable<(string Sentence, string Speaker)> FindSpoken(Assembly program)
    {
        foreach (var method in MethodCode.FindAll(program).Where(static method => !IsForDevelopers(method.DeclaringType!)))
        {
            List<string> open = [];
            foreach (var step in MethodCode.Read(method))
            {
                if (step is string text && text.Any(Sentences.IsChinese))
                {
                    open.Add(text);
                }
                else if (step is MethodBase called && open.Count > 0 && TakesTexts(called))
                {
                    foreach (var sentence in IsSettled(called) ? [] : open)
                    {
                        yield return (sentence, method.DeclaringType!.Name);
                    }

                    open.Clear();
                }
            }

            foreach (var sentence in open)
            {
                yield return (sentence, method.DeclaringType!.Name);
            }
        }
    }

    /// <summary>True if the method uses the text. False if it only builds another string from it.</summary>
    private static bool TakesTexts(MethodBase called) =>
        called.DeclaringType != typeof(DefaultInterpolatedStringHandler)
        && ((called as MethodInfo)?.ReturnType != typeof(string) || IsInBoth(called))
        && called.GetParameters().Any(static one => one.ParameterType == typeof(string) || one.ParameterType == typeof(object));

    private static bool IsInBoth(MethodBase called) => called.Name == nameof(PlayerLanguage.CombineLanguages);

    private static bool IsSettled(MethodBase called) => IsInBoth(called) || logs.Contains(called.DeclaringType!.Name)
        || (called.DeclaringType.IsAssignableTo(typeof(Exception)) && called.DeclaringType != typeof(RequestRejectedException));

    private static bool IsForDevelopers(Type type) => type.Namespace is "XPlay.EditorAction" or "Orv"
        || tools.Contains(type.Name) || type.Name.Contains("RegexGenerator");
}
