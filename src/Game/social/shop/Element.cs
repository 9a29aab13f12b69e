namespace MonsterFive;

/// <summary>A node of the shop's offer. Its exact class chooses the panel; a plain one is a tab.</summary>
public class Element
{
    /// <summary>A localisation key.</summary>
    public string? Name;
    public List<Element> Children = [];

    /// <summary>A copy with these children.</summary>
    internal Element With(List<Element> children)
    {
        var copy = (Element)MemberwiseClone();
        copy.Children = children;
        return copy;
    }
}

/// <summary>The card that rewards registering an account.</summary>
public class RegistrationOffer : Element;
