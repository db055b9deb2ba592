/*
 * Lets the user pick a file, edit its items and save it. Open loads a file and selects its first
 * item; SelectItem then rebuilds the item list, the form and the add menu. Form edits and the add,
 * copy and remove buttons all end in OnChanged, which stores a draft and raises Changed only while
 * the file is valid. The selection is held as the target object, because the items are fetched
 * anew on each refresh. OnCreated must have run before Open, which uses the controls it creates.
 */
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
    private const float ExtraListWidth = 160f;

    /// <summary>
    /// The dropdown index is cast to EditedFileType and back, so the order here must follow the
    /// enum's numeric values.
    /// </summary>
    private static readonly string[] kindNames = ["技能", "发射器", "模型"];

    private readonly List<SceneObject> listRows = [];
    private IReadOnlyList<EditedItem> items = [];
    /// <summary>
    /// Matches the add dropdown's options shifted by one, as option 0 is the prompt.
    /// </summary>
    private IReadOnlyList<(string Name, Func<object> Add)> additions = [];
    private IReadOnlyList<string> fileNames = [];
    private EditedFile? openFile;
    private string? openFileName;
    private object? selectedTarget;
    private Dropdown kindDropdown = null!;
    private Dropdown nameDropdown = null!;
    private Dropdown addDropdown = null!;
    private InputField newNameInput = null!;
    private Button copyButton = null!;
    private Button removeButton = null!;
    private ScrollView itemList = null!;
    private RecordForm recordForm = null!;
    private Label messageLabel = null!;

    /// <summary>Raised with the skill id when a skill or its emitter was opened.</summary>
    public event Action<string>? SkillOpened;

    /// <summary>Raised when the edited data has changed.</summary>
    public event Action? Changed;

    /// <summary>Groups of the opened skill; empty for other files.</summary>
    public IReadOnlyList<CutSceneGroup> Groups => (openFile as EditedSkill)?.Groups ?? [];

    private EditedFileType Kind => (EditedFileType)kindDropdown.Value;

    /// <summary>
    /// Compares by reference; null if the target is no longer among the items.
    /// </summary>
    private EditedItem? Chosen => items.FirstOrDefault(item => item.Target == selectedTarget);

    /// <summary>Opens a file or creates a new one.</summary>
    public void Open(EditedFileType fileType, string name)
    {
        try
        {
            // The field is assigned only if opening succeeds, so after a caught error the previous
            // file stays open and selected.
            openFile = EditedFile.Open(fileType, name);
        }
        catch (Exception error) when (error is JsonException or RuntimeException)
        {
            ShowMessage($"打不开 {name}：{error.Message}", UiTheme.Enemy);
            return;
        }

        // Must come before UpdateNameList, which reads the kind from this dropdown. Setting it
        // silently keeps its handler from resetting the name list.
        kindDropdown.SetSilently((int)fileType);
        openFileName = name;
        UpdateNameList(name);
        SelectItem(openFile.Items[0].Target);
        ShowMessage(openFile.IsNew ? $"新文件 {openFile.Path}" : openFile.Path);
        // An emitter raises the event only if a skill of the same name exists; a role never does.
        if (fileType != EditedFileType.Role
            && (fileType == EditedFileType.Skill || EditedFile.FindAll(EditedFileType.Skill).Contains(name)))
        {
            SkillOpened?.Invoke(name);
        }
    }

    protected override void OnCreated()
    {
        var canvas = UiKit.Canvas("Records", Transform, order: 10);
        var panel = UiKit.Panel(canvas);
        panel.Cuts = Vector4.Zero;
        // Anchored from 0.62 to 1 across, the panel covers the right 38% of the canvas at full
        // height.
        panel.UiRect.SetAnchors(new Vector2(Left, 0f), Vector2.One);
        (panel.UiRect.SizeDelta, panel.UiRect.AnchoredPosition) = (Vector2.Zero, Vector2.Zero);
        var column = UiKit.Column(panel, 12f, 20f);
        column.UiRect.Fill();
        AddHeader(UiKit.Row(column, 10f, FormControls.RowHeight));
        itemList = AddList(column, 1f);
        AddItemButtons(UiKit.Row(column, 10f, FormControls.RowHeight));
        // The error callback reads openFile when it is called, so it follows whichever file is
        // open and returns null when there is none. This list has twice the flexible height of the
        // item list.
        recordForm = new RecordForm(AddList(column, 2f), OnChanged, () => openFile?.GetError());
        var footer = UiKit.Row(column, 10f, FormControls.RowHeight);
        messageLabel = UiKit.StretchWidth(FormControls.Text(footer, "", UiTheme.SecondaryText));
        messageLabel.Wraps = false;
        FormControls.Button(footer, "保存", Save, UiTheme.Warning);
        UpdateNameList(null);
    }

    private static ScrollView AddList(Component column, float weight)
    {
        var scrollView = UiKit.List(column, 4f);
        scrollView.Owner.GetOrAddComponent<LayoutElement>().FlexibleHeight = weight;
        return scrollView;
    }

    private void AddHeader(Component row)
    {
        kindDropdown = UiKit.StretchWidth(FormControls.Choice(row, kindNames), fraction: 1.2f);
        // Changing the kind only lists other names; the open file stays until a name is chosen or
        // created.
        kindDropdown.ValueChanged += _ => UpdateNameList(null);
        nameDropdown = UiKit.StretchWidth(FormControls.Choice(row), fraction: 2.8f);
        UiRect.Of(nameDropdown.Template!).SizeDelta += new Vector2(ExtraListWidth, 0f);
        nameDropdown.ValueChanged += i =>
        {
            // Option 0 is the prompt, so option 3 opens fileNames[2].
            if (i > 0)
            {
                Open(Kind, fileNames[i - 1]);
            }
        };
        newNameInput = UiKit.StretchWidth(FormControls.Input(row, "新编号"), fraction: 0.6f);
        FormControls.Button(row, "新建", () => Open(Kind, newNameInput.Text));
    }

    private void AddItemButtons(Component row)
    {
        addDropdown = FormControls.Choice(row);
        addDropdown.ValueChanged += i =>
        {
            // Returns to the prompt at once, so the dropdown works as a menu and the same type can
            // be picked again. The silent call avoids running this handler again.
            addDropdown.SetSilently(0);
            if (i > 0)
            {
                ApplyChange(additions[i - 1].Add);
            }
        };
        // Relies on SelectItem having disabled the button for items without Copy.
        copyButton = FormControls.Button(row, "复制", () => ApplyChange(Chosen!.Copy!));
        removeButton = FormControls.Button(row, "删除", Remove, UiTheme.Enemy);
    }

    /// <summary>Lists the existing files of the selected type.</summary>
    private void UpdateNameList(string? selectedName)
    {
        fileNames = EditedFile.FindAll(Kind);
        FormControls.SetOptions(
            nameDropdown,
            [
                $"选择{kindNames[(int)Kind]}",
                .. fileNames.Select(name => new DropdownOption($"{name}  {EditedFile.FindOwner(Kind, name)}")),
            ]);
        // A name at position 2 selects option 3. A name that is not found gives -1 + 1 = 0, the
        // prompt, as for a new file not yet saved.
        nameDropdown.SetSilently(fileNames.ToList().IndexOf(selectedName ?? "") + 1);
    }

    private void Remove()
    {
        // The index is taken before the removal, and items is replaced only afterwards in
        // SelectItem, so index - 1 still refers to the old list. The selection moves to the item
        // listed just before, which can be a child of an earlier sibling. A removable item must
        // therefore not be the first.
        var index = items.ToList().FindIndex(item => item.Target == selectedTarget);
        ApplyChange(() =>
        {
            items[index].Remove!();
            return items[index - 1].Target;
        });
    }

    /// <summary>
    /// The delegate makes the change and returns the target to select, which must be among the
    /// file's items afterwards.
    /// </summary>
    private void ApplyChange(Func<object> applyChange)
    {
        SelectItem(applyChange());
        OnChanged();
    }

    private void SelectItem(object target)
    {
        // Set before the refresh, because the rows compare against it for their highlight and
        // Chosen looks it up in the new items.
        selectedTarget = target;
        RefreshItemList();
        var item = Chosen!;
        recordForm.Show(item.Fields);

        // Offer the types that can be added to the selected item, otherwise those of its parent.
        additions = item.AddableChildren.Count > 0 ? item.AddableChildren
            : items.Take(items.ToList().IndexOf(item)).Last(other => other.Depth < item.Depth).AddableChildren;
        // For a clip at depth 3, the additions are those of the nearest earlier item with a
        // smaller depth, its track. An item with nothing shallower before it must offer its own,
        // since Last throws when it finds none.
        FormControls.SetOptions(
            addDropdown, ["新增…", .. additions.Select(static addition => new DropdownOption(addition.Name))]);
        (copyButton.IsInteractable, removeButton.IsInteractable) = (item.Copy is not null, item.Remove is not null);
    }

    private void RefreshItemList()
    {
        // Read again because an edit can change titles and order; clips, for example, are sorted
        // by start time.
        items = openFile!.Items;
        listRows.ForEach(static line => Destroy(line));
        listRows.Clear();
        listRows.AddRange(items.Select(item =>
            FormControls.ListRow(
                itemList.Content!, item.Title, item.Depth * 28f, item.Target == selectedTarget, () => SelectItem(item.Target))));
    }

    private void OnChanged()
    {
        // Refreshes the list but not the form, so the input being edited is not destroyed.
        RefreshItemList();
        // While the file is invalid neither the draft nor listeners are updated.
        if (openFile!.GetError() is { } error)
        {
            ShowMessage(error, UiTheme.Enemy);
            return;
        }

        openFile.StoreDraft();
        Changed?.Invoke();
        ShowMessage("已更改，下次释放生效", UiTheme.Accent);
    }

    private void Save()
    {
        // The form is checked as well as the file, because rejected input never reaches the file
        // and GetError cannot see it.
        if (openFile is null || recordForm.HasErrors || openFile.GetError() is not null)
        {
            ShowMessage(openFile is null ? "没有打开的文件" : "有错误，未保存", UiTheme.Enemy);
            return;
        }

        try
        {
            ContentSource.Save(openFile.Path, openFile.Serialize());
            openFile.StoreDraft();
            // Fetches the names again, so a file saved for the first time can appear and be
            // selected.
            UpdateNameList(openFileName);
            ShowMessage("已保存，重建内容后战斗中生效", UiTheme.Accent);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            ShowMessage($"未保存：{error.Message}", UiTheme.Enemy);
        }
    }

    private void ShowMessage(string text, Color? color = null) =>
        (messageLabel.Text, messageLabel.Color) = (Sentences.Translate(text), color ?? UiTheme.SecondaryText);
}
