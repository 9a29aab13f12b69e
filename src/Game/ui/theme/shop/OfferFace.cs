using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The ground of the shop's one offer, glowing from below.</summary>
public static class OfferFace
{
    public static UIObject Build(Place place, params SceneObject[] children)
    {
        var glow = Widgets.Shape(Boxes.OfferGlow, Place.Fill with { AnchorMax = new(1, 1 - Boxes.Offer.GradientEnd) });
        return Widgets.Shape(Boxes.Offer, place, [glow, .. children]).Named("Offer");
    }
}
