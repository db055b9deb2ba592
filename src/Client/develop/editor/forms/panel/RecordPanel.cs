using System.Numerics;
using System.Text.Json;
using FleetClient;
using FleetEngine;

namespace XPlay;

/// <summary>
/// Editor panel of the skill test. Shows the structure of a skill, emitter or ship model, with a form for the selected item.
/// Changes apply to the next skill that is cast; saving writes them to the content's source files.
/// </summary>
public sealed class RecordPanel : Component
{
    /// <summary>Left border as a fraction of the screen width.</summary>
    private const float Left = 0.62f;

    /// <summary>Additional width of the open dropdown list, for long names.</summary>
    private const float WiderList = 160f;

    private static readonly string[] kinds = ["技能", "发射器", "模型"];

    private readonly List<SceneObject> lines = [];
    private IReadOnlyList<EditedItem> items = [];
    private IReadOnlyList<(string Name, Func<object> Add)> additions = [];
    private IReadOnlyList<string> names = [];
    private EditedFile? file;
    private string? openName;
    private object? chosen;
    private Dropdown kindChoice = null!;
    private Dropdown nameChoice = null!;
    private Dropdown addChoice = null!;
    private InputField newName = null!;
    private Button copyButton = null!;
    private Button removeButton = null!;
    private ScrollView list = null!;
    private RecordForm form = null!;
    private Label message = null!;

    /// <summary>Raised with the skill id when a skill or its emitter was opened.</summary>
    public event Action<string>? SkillOpened;

    /// <summary>Raised when the edited data has changed.</summary>
    public event Action? Changed;

    /// <summary>Groups of the opened skill; empty for other files.</summary>
    public IReadOnlyList<CutSceneGroup> Groups => (file as EditedSkill)?.Groups ?? [];

    private EditedKind Kind => (EditedKind)kindChoice.Value;

    private EditedItem? Chosen => items.FirstOrDefault(item => item.Target == chosen);

    /// <summary>Opens a file or creates a new one.</summary>
    public void Open(EditedKind kind, string name)
    {
        try
        {
            file = EditedFile.Open(kind, name);
        }
        catch (Exception error) when (error is JsonException or RuntimeException)
        {
            Tell($"打不开 {name}：{error.Message}", UiTheme.Enemy);
            return;
        }

        kindChoice.SetSilently((int)kind);
        openName = name;
        ListNames(name);
        Choose(file.Items[0].Target);
        Tell(file.IsNew ? $"新文件 {file.Path}" : file.Path);
        if (kind != EditedKind.Role && (kind == EditedKind.Skill || EditedFile.FindAll(EditedKind.Skill).Contains(name)))
        {
            SkillOpened?.Invoke(name);
        }
    }

    protected override void OnCreated()
    {
        var canvas = UiKit.Canvas("Records", Transform, order: 10);
        var panel = UiKit.Panel(canvas);
        panel.Cuts = Vector4.Zero;
        panel.UiRect.SetAnchors(new Vector2(Left, 0f), Vector2.One);
        (panel.UiRect.SizeDelta, panel.UiRect.AnchoredPosition) = (Vector2.Zero, Vector2.Zero);
        var column = UiKit.Column(panel, 12f, 20f);
        column.UiRect.Fill();
        AddHead(UiKit.Row(column, 10f, FormLook.RowHeight));
        list = AddList(column, 1f);
        AddTools(UiKit.Row(column, 10f, FormLook.RowHeight));
        form = new RecordForm(AddList(column, 2f), OnChanged, () => file?.FindMistake());
        var foot = UiKit.Row(column, 10f, FormLook.RowHeight);
        message = UiKit.StretchWidth(FormLook.Text(foot, "", UiTheme.SecondaryText));
        message.Wraps = false;
        FormLook.Button(foot, "保存", Save, UiTheme.Warning);
        ListNames(null);
    }

    private static ScrollView AddList(Component column, float share)
    {
        var view = UiKit.List(column, 4f);
        view.Owner.GetOrAddComponent<LayoutElement>().FlexibleHeight = share;
        return view;
    }

    private void AddHead(Component row)
    {
        kindChoice = UiKit.StretchWidth(FormLook.Choice(row, kinds), fraction: 1.2f);
        kindChoice.ValueChanged += _ => ListNames(null);
        nameChoice = UiKit.StretchWidth(FormLook.Choice(row), fraction: 2.8f);
        UiRect.Of(nameChoice.Template!).SizeDelta += new Vector2(WiderList, 0f);
        nameChoice.ValueChanged += i =>
        {
            if (i > 0)
            {
                Open(Kind, names[i - 1]);
            }
        };
        newName = UiKit.StretchWidth(FormLook.Input(row, "新编号"), fraction: 0.6f);
        FormLook.Button(row, "新建", () => Open(Kind, newName.Text));
    }

    private void AddTools(Component row)
    {
        addChoice = FormLook.Choice(row);
        addChoice.ValueChanged += i =>
        {
            addChoice.SetSilently(0);
            if (i > 0)
            {
                Rebuild(additions[i - 1].Add);
            }
        };
        copyButton = FormLook.Button(row, "复制", () => Rebuild(Chosen!.Copy!));
        removeButton = FormLook.Button(row, "删除", Remove, UiTheme.Enemy);
    }

    /// <summary>Lists the existing files of the selected type.</summary>
    private void ListNames(string? open)
    {
        names = EditedFile.FindAll(Kind);
        FormLook.Offer(
            nameChoice,
            [
                $"选择{kinds[(int)Kind]}",
                .. names.Select(name => new DropdownOption($"{name}  {EditedFile.FindOwner(Kind, name)}")),
            ]);
        nameChoice.SetSilently(names.ToList().IndexOf(open ?? "") + 1);
    }

    private void Remove()
    {
        var place = items.ToList().FindIndex(item => item.Target == chosen);
        Rebuild(() =>
        {
            items[place].Remove!();
            return items[place - 1].Target;
        });
    }

    private void Rebuild(Func<object> change)
    {
        Choose(change());
        OnChanged();
    }

    private void Choose(object target)
    {
        chosen = target;
        ShowList();
        var item = Chosen!;
        form.Show(item.Fields);

        // Offer the types that can be added to the selected item, otherwise those of its parent.
        additions = item.Additions.Count > 0 ? item.Additions
            : items.Take(items.ToList().IndexOf(item)).Last(other => other.Depth < item.Depth).Additions;
        FormLook.Offer(addChoice, ["新增…", .. additions.Select(static addition => new DropdownOption(addition.Name))]);
        (copyButton.IsInteractable, removeButton.IsInteractable) = (item.Copy is not null, item.Remove is not null);
    }

    private void ShowList()
    {
        items = file!.Items;
        lines.ForEach(static line => Destroy(line));
        lines.Clear();
        lines.AddRange(items.Select(item =>
            FormLook.Line(list.Content!, item.Title, item.Depth * 28f, item.Target == chosen, () => Choose(item.Target))));
    }

    private void OnChanged()
    {
        ShowList();
        if (file!.FindMistake() is { } mistake)
        {
            Tell(mistake, UiTheme.Enemy);
            return;
        }

        file.Try();
        Changed?.Invoke();
        Tell("已更改，下次释放生效", UiTheme.Accent);
    }

    private void Save()
    {
        if (file is null || form.HasMistakes || file.FindMistake() is not null)
        {
            Tell(file is null ? "没有打开的文件" : "有错误，未保存", UiTheme.Enemy);
            return;
        }

        try
        {
            ContentSource.Save(file.Path, file.Write());
            file.Try();
            ListNames(openName);
            Tell("已保存，重建内容后战斗中生效", UiTheme.Accent);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Tell($"未保存：{error.Message}", UiTheme.Enemy);
        }
    }

    private void Tell(string text, Color? color = null) =>
        (message.Text, message.Color) = (Sentences.Translate(text), color ?? UiTheme.SecondaryText);
}
