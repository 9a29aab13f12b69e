/*
 * Holds the card sizes and the one place that builds a card, wires its buttons and fills it.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIItem
{
    public static readonly Vector2 SmallSize = new(304, 350);
    public static readonly Vector2 BigSize = new(400, 820);

    /// <summary>Makes an item's card, named after its catalogue id.</summary>
    public static UIItem Create(Item item, ItemPanelType panelType, Vector2 size, SceneObject parent)
    {
        var card = new UIItem();
        // Cards in offers and in the confirmation are OfferItem and get no price.
        var view = ShopItemFace.Build(Place.At(0, 0, size.X, size.Y), out card._face, hasPrice: panelType != ItemPanelType.OfferItem);
        FormerPriceFace.Build(Place.At(16, size.Y - 130, 100, 44), out card._previousLabel, 34).SetParent(view, keepPlace: false);
        card._face.Price.Button.Click.Add(card.OpenConfirmation);
        card._face.Info.Click.Add(card.OnInfoButtonClicked);
        view.With(card).Named($"{item.ItemId}").SetParent(parent, keepPlace: false);
        // Comes last, because it writes to the face and the former price label built above.
        card.Initialize(item, panelType);
        return card;
    }
}
