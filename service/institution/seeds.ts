export const institutionSeeds = () => ({
  institutions: [
    {
      id: '701',
      userId: 'institution',
      name: '启明升学教育',
      areaIds: ['41', '32', '33'],
      businessIds: ['1', '2', '4'],
    },
  ],
})
