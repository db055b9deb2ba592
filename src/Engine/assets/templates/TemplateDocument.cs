using System.Reflection;
using System.Runtime.InteropServices;
using System.Text.Json;

namespace FleetEngine;

/// <summary>
/// The JSON document of a template or scene, and the mistakes found in it. Allows comments and trailing commas.
/// </summary>
internal sealed class TemplateDocument
{
    private static readonly JsonDocumentOptions options = new()
    {
        CommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    private const string InvalidJsonMessage = "the JSON type is wrong, or a required member is missing";

    private readonly byte[] text;

    public TemplateDocument(byte[] text)
    {
        this.text = text;
        try
        {
            Root = JsonDocument.Parse(text, options).RootElement;
        }
        catch (JsonException error)
        {
            throw new TemplateException([new TemplateError((int)(error.LineNumber ?? 0) + 1, "invalid JSON")]);
        }
    }

    public JsonElement Root { get; }

    /// <summary>The element being read. Its line number is used for reported mistakes.</summary>
    public JsonElement Place { get; set; }

    public List<TemplateError> Errors { get; } = [];

    /// <summary>
    /// Reads a part of the document. Format errors are added to <see cref="Errors"/>, so that reading can continue with
    /// the next part.
    /// </summary>
    public void ReadElement(JsonElement element, Action readElement)
    {
        Place = element;
        try
        {
            readElement();
        }
        catch (TargetInvocationException error)
        {
            Errors.Add(new TemplateError(FindLine(Place), error.InnerException!.Message));
        }
        catch (Exception error) when (error is FormatException or InvalidDataException or ArgumentException)
        {
            Errors.Add(new TemplateError(FindLine(Place), error.Message));
        }
        catch (Exception error) when (error is InvalidOperationException or KeyNotFoundException
            or MissingMethodException)
        {
            // The JSON type is wrong, a required member is missing, or the class can't be created from JSON.
            Errors.Add(new TemplateError(FindLine(Place), InvalidJsonMessage));
        }
    }

    /// <summary>
    /// Creates an exception with the line number of an element, without adding it to <see cref="Errors"/>.
    /// </summary>
    public TemplateException CreateException(JsonElement element, string message) =>
        new([new TemplateError(FindLine(element), message)]);

    private int FindLine(JsonElement element)
    {
        // The element's raw text is a slice of this buffer, so its offset gives the line.
        text.AsSpan().Overlaps(JsonMarshal.GetRawUtf8Value(element), out var offset);
        return text.AsSpan(0, offset).Count((byte)'\n') + 1;
    }
}
