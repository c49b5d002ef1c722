namespace engine.core.gameobject.core;

/// <summary>What the farmer does at an object for one command.</summary>
/// <param name="seconds">That it takes him.</param>
/// <param name="moves">How he does it; without a way of his own he simply works.</param>
/// <param name="sound">What is heard of it.</param>
public readonly record struct FarmerWork(float seconds = 0, CharacterAnimations? moves = null, SoundEntity? sound = null);
