#pragma once

#include <string>
#include <vector>

// Somebody on the social network. All have the last name "Test".
struct Person {
    std::string id;
    std::string firstName; // an animal, in one language or another
    std::string picture; // in assets/friends/, or none
    int firstLevel = 0; // where he stands when the player meets him; 0 for who doesn't play
};

constexpr auto LAST_NAME = "Test";

// The player first; all others are his friends.
const std::vector<Person>& people();

const Person* findPerson(const std::string& id);

// By which the servers know who has logged in.
std::string accessTokenOf(const Person& person);
const Person* findPersonByToken(const std::string& accessToken);
