using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The picture of a monster, and all that effects may do to it.</summary>
public interface IMonsterView
{
    event Action<bool>? OnVisibilityChanged;

    bool IsHidden { get; }

    /// <summary>The drawing's own material, which carries the skin.</summary>
    Material Material { get; }

    /// <summary>Follows a monster from now on.</summary>
    /// <param name="customMonsterSkinData">Null for the skin that the monster wears.</param>
    void Initialize(MonsterController monster, MonsterSkinData? customMonsterSkinData);

    /// <summary>Takes the colours of a skin.</summary>
    void UpdateCustomization(MonsterSkinData skinData);

    void RemoveShadow();

    /// <summary>Null once the view is destroyed.</summary>
    SceneObject? GetSceneObject();

    /// <summary>Null for a preview.</summary>
    MonsterController? GetMonster();

    /// <summary>The object at the monster's feet. It moves with the monster and faces the opponent.</summary>
    SceneObject? GetTransform();

    /// <summary>The object of the drawing, which the clips move and which faces the camera.</summary>
    SceneObject? GetSpriteTransform();

    /// <summary>The pivot of the team's slot: the monster's home.</summary>
    SceneObject? GetOriginTransform();

    /// <summary>The drawing's centre in the sprite's own units.</summary>
    Vector3 GetLocalSpaceCenter();

    Vector3 GetWorldSpaceCenter();

    /// <summary>The drawing's centre as seen from its feet, in world units.</summary>
    Vector3 GetCenterAtOrigin();

    /// <summary>The drawing's full size in the world.</summary>
    Vector3 GetBounds();

    float GetScaleFactor();

    /// <summary>Only the newest tint shows.</summary>
    /// <returns>The id for <see cref="RemoveColorTint"/>.</returns>
    Guid AddColorTint(Color color);

    void RemoveColorTint(Guid colorStackUID);

    void Alpha(float alpha);

    /// <summary>Scales by a factor of the original size.</summary>
    void ScaleAbsolute(float scaleFactor);

    void ResetScale();

    /// <summary>Plays a sound of the monster's table, unless the view is hidden.</summary>
    void PlaySound(string soundName);

    /// <summary>Plays a state of <see cref="MonsterMotion"/> to its end, or until the monster's state changes.</summary>
    void PlayAnimation(string animationName);

    void SetAnimationSpeed(float speedMultiplier);

    float GetAnimationSpeed();

    /// <summary>Holds the present pose until <see cref="ResumeAnimation"/>.</summary>
    void StopAnimation();

    void ResumeAnimation();

    /// <summary>Also shows a hidden view.</summary>
    void ChangeToMainSprite();

    void ChangeToSecondarySprite(string spriteName);

    void HideSprite();

    bool IsUsingSprite(string spriteName);

    /// <summary>A blend of 0 removes the outline.</summary>
    void SetOutline(OutlineFXParams parameters);

    void SetActive(bool how);

    void ShowSprite();

    /// <summary>Destroys the view with its objects.</summary>
    void Destroy();
}
