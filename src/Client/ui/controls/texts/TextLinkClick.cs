using FleetEngine;

namespace FleetClient;

/// <summary>Hands links that are clicked in the text beside it to the scripts.</summary>
public sealed class TextLinkClick : Component, IPointerClickHandler
{
    public void OnPointerClick(PointerEvent pointer)
    {
        if (Exists(UIManagerBase.Instance.UICamera) && GetComponent<Label>()?.FindLink(pointer.Position) is { } link)
        {
            CSharpCallLuaPort.Instance.ClickChatLink(link);
        }
    }
}
