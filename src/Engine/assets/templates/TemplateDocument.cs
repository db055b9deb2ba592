using System.Reflection;
using System.Runtime.InteropServices;
using System.Text.Json;

namespace FleetEngine;

/// <summary>
/// The JSON of a template or scene, and what turns out to be wrong with it. Comments and trailing commas are welcome.
/// </summary>
internal sealed class TemplateDocument
{
    private static readonly JsonDocumentOptions Options = new()
    {
        CommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    private const string WrongForm = "it does not have the form that belongs here";

    private readonly byte[] text;

    public TemplateDocument(byte[] text)
    {
        this.text = text;
        try
        {
            Root = JsonDocument.Parse(text, Options).RootElement;
        }
        catch (JsonException error)
        {
            throw new TemplateException([new TemplateMistake((int)(error.LineNumber ?? 0) + 1, "this is no JSON")]);
        }
    }

    public JsonElement Root { get; }

    /// <summary>The element that is being read. Mistakes are reported with its line.</summary>
    public JsonElement Place { get; set; }

    public List<TemplateMistake> Mistakes { get; } = [];

    /// <summary>Reads a part. What does not fit becomes a mistake, and reading goes on behind it.</summary>
    public void Read(JsonElement part, Action read)
    {
        Place = part;
        try
        {
            read();
        }
        catch (TargetInvocationException error)
        {
            Mistakes.Add(new TemplateMistake(LineOf(Place), error.InnerException!.Message));
        }
        catch (Exception error) when (error is FormatException or InvalidDataException or ArgumentException)
        {
            Mistakes.Add(new TemplateMistake(LineOf(Place), error.Message));
        }
        catch (Exception error) when (error is InvalidOperationException or KeyNotFoundException
            or MissingMethodException)
        {
            // A number is no object, something is left out, or only code can make what is to stand here.
            Mistakes.Add(new TemplateMistake(LineOf(Place), WrongForm));
        }
    }

    /// <summary>For a mistake that shows after all has been read.</summary>
    public TemplateException Complain(JsonElement part, string text) => new([new TemplateMistake(LineOf(part), text)]);

    private int LineOf(JsonElement element)
    {
        // An element's raw text is a part of the document's own buffer.
        text.AsSpan().Overlaps(JsonMarshal.GetRawUtf8Value(element), out var offset);
        return text.AsSpan(0, offset).Count((byte)'\n') + 1;
    }
}
