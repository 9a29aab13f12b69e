using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Opens the address of a link that is tapped in the text on its object.</summary>
public sealed class LinkOpener : UIComponent, IPointerClickHandler
{
    private RichText Label => Object.Get<RichText>()!;

    public void OnPointerClick(PointerEvent data)
    {
        if (Label.FindLink(data.Position) is { } address)
            Application.OpenAddress(address);
    }

    protected override void OnWake() => Label.TakesHits = true;
}
